-- Runs first in every script environment; see ScriptEnvironment.cs for the host's side.
local host = ...

-- CS.Arvenhold.Engine.Log, or CS.Log for the engine's and the game's own classes. A name that is no class is a namespace.
local typeOfClass = {}

local function namespace(prefix)
  return setmetatable({}, {
    __index = function(members, name)
      local found = host:FindType(prefix .. name)
      local member
      if found then
        luanet.load_assembly(found.Assembly.FullName)
        member = luanet.import_type(found.FullName)
        typeOfClass[member] = found
      else
        member = namespace(prefix .. name .. ".")
      end
      members[name] = member
      return member
    end,
  })
end

CS = namespace("")

function typeof(class)
  return typeOfClass[class] or error("that is no class", 2)
end

-- Replaces every overload of a method; an instance method's body gets the instance first. Without a body, restores it.
function hotfix(class, method, body)
  local refusal = host:Replace(typeof(class), method, body)
  if refusal then
    error(refusal, 2)
  end
end

function print(...)
  local words = table.pack(...)
  for i = 1, words.n do
    words[i] = tostring(words[i])
  end
  host:Print(table.concat(words, "\t"))
end

-- Modules come from the game's loaders only: a file that happens to lie in the working folder is nobody's script.
package.loaded.binding = { CS = CS, typeof = typeof, hotfix = hotfix }
package.searchers = {
  function(name)
    local text, fileName = host:FindModule(name)
    if not text then
      return "no loader has it"
    end
    return assert(load(text, "@" .. fileName, "t")), fileName
  end,
  package.searchers[1],
}

local function run(text, chunkName, globals)
  return assert(load(text, "@" .. chunkName, "t", globals))()
end

local function newTable(fallback)
  return setmetatable({}, fallback and { __index = fallback })
end

return run, newTable
