# Sourced by ./play, ./test and .ci/run: installs what a bare Debian machine lacks, and names it on any other.

# Invariant: neither the game nor its build needs the ICU library, without which the SDK would not start.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

is_debian() { command -v apt-get >/dev/null && command -v dpkg-query >/dev/null; }

as_root() {
  if [ "$(id -u)" -eq 0 ]; then "$@"; else sudo "$@"; fi
}

install_debian_packages() {
  local missing=() package
  for package in "$@"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return

  # One dead package source fails the update, but the others may have all of them. And whoever may not install them can often
  # play all the same: what is really needed fails by itself, and says so.
  echo "Installing ${missing[*]}"
  as_root sh -c 'apt-get update -qq
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@" >/dev/null' sh "${missing[@]}" ||
    echo "Could not install them. As root, run: apt-get install ${missing[*]}" >&2
}

has_sdk() { dotnet --list-sdks 2>/dev/null | grep '^1[0-9]\.' >/dev/null; }

# From its makers' package feed, added the way that they document.
install_sdk() {
  local release feed
  release=$(. /etc/os-release && echo "$ID/${VERSION_ID:-}")
  [[ $release == debian/* ]] || return

  install_debian_packages ca-certificates curl
  echo "Adding the package feed packages.microsoft.com for the .NET 10 SDK"
  feed=$(mktemp --suffix .deb)
  curl --fail --silent --show-error --location --proto '=https' --connect-timeout 30 --output "$feed" \
    "https://packages.microsoft.com/config/$release/packages-microsoft-prod.deb" &&
    as_root dpkg --install "$feed" >/dev/null &&
    install_debian_packages dotnet-sdk-10.0
  rm "$feed"
}

name_what_is_missing() {
  /sbin/ldconfig -p 2>/dev/null | grep 'libEGL\.so' >/dev/null ||
    echo "Missing: EGL with OpenGL 3.3 (Mesa or your graphics driver). Without it only --headless works." >&2
  local language
  for language in zh-cn ar fa; do
    [ -n "$(fc-list ":lang=$language" 2>/dev/null)" ] ||
      echo "Missing: a font for the language \"$language\". Install the Noto fonts, CJK and Arabic included." >&2
  done
}

if is_debian && ! has_sdk; then (install_sdk) || true; fi
if ! has_sdk; then
  echo "Arvenhold needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
  exit 1
fi

# An SDK that was unpacked by hand brings no OpenSSL, which the build's own packages are fetched with.
if is_debian; then
  install_debian_packages openssl ca-certificates libegl1 libegl-mesa0 libgl1 libgl1-mesa-dri libfontconfig1 \
    fonts-noto-cjk fonts-noto-core fonts-dejavu-core
elif [ "$(uname)" = Linux ]; then
  name_what_is_missing
fi
