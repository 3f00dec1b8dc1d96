namespace Arvenhold.Client.Account;

/// <summary>The form for a new account. It checks what is typed and hands valid data to whoever shows it.</summary>
public sealed class RegistCtrl : Component
{
    private const int UserNameRow = 0, PasswordRow = 1, RepeatRow = 2, EmailRow = 3;
    private const int MinPasswordLength = 6, MaxPasswordLength = 30;
    private const float RowSpacing = 10;

    public SceneObject InputItemParent = null!;
    public UIRect BtnParent = null!;

    private readonly List<LogonInputItemCtrl> _inputItemList = [];
    private ZrCallBackDic? _clickRegist;
    private ZrCallBackVoid? _clickHide;

    /// <summary>Whether the name holds a character that user names may not.</summary>
    public static bool checkUserName(string name) =>
        !name.All(letter => char.IsAsciiLetterOrDigit(letter) || "@-._".Contains(letter));

    /// <summary>Whether the password holds anything but printable ASCII without the blank.</summary>
    public static bool checkPassword(string name) => name.AsSpan().ContainsAnyExceptInRange('!', '~');

    /// <summary>Reports the first rule that is broken. The e-mail address has none.</summary>
    public static bool checkRegistInfo(string userName, string pass, string rePass, string email, ZrCallBackString failedCallBack)
    {
        var problem = userName == "" || pass == "" ? ZrLanguageBuiltin.registerNoComplete
            : checkUserName(userName) ? ZrLanguageBuiltin.usernameFormatTip
            : checkPassword(pass) ? ZrLanguageBuiltin.passwordException
            : pass != rePass ? ZrLanguageBuiltin.confirmPasswordErrorTip
            : LengthProblem(pass);
        if (problem != null)
            failedCallBack(problem.value);
        return problem == null;
    }

    /// <summary>The arguments of the first call stay for the form's life.</summary>
    /// <param name="startYPos">Where the middle of the first row is.</param>
    /// <param name="clickRegist">Gets "username", "password" and "email".</param>
    /// <param name="clickHide">The back button's action.</param>
    public void Show(float startYPos, ZrCallBackDic? clickRegist, ZrCallBackVoid? clickHide)
    {
        if (_inputItemList.Count == 0)
        {
            _clickRegist = clickRegist;
            _clickHide = clickHide;
            BuildRows();
            PlaceRows(startYPos);
        }
        SceneObject.Active = true;
    }

    public void OnClickRegist()
    {
        var (name, password) = (GetInputStrByCode(UserNameRow), GetInputStrByCode(PasswordRow));
        var email = GetInputStrByCode(EmailRow);
        if (checkRegistInfo(name, password, GetInputStrByCode(RepeatRow), email, text => AlertManager.ShowMini(text)))
            _clickRegist?.Invoke(new MessageMap { ["username"] = name, ["password"] = password, ["email"] = email });
    }

    public void OnClickHide() => _clickHide?.Invoke();

    /// <summary>Empty for a field that the form does not show, as the e-mail address.</summary>
    public string GetInputStrByCode(int code) => _inputItemList.ElementAtOrDefault(code)?.InputText ?? "";

    protected override void OnDisabled()
    {
        foreach (var row in _inputItemList)
            row.ClearInputStr();
    }

    private static ZrLanguageKey<ZrLanguageBuiltin>? LengthProblem(string password) => password.Length switch
    {
        < MinPasswordLength => ZrLanguageBuiltin.passwardLengthErrorTip,
        > MaxPasswordLength => ZrLanguageBuiltin.passwardLengthTooLongTip,
        _ => null,
    };

    private void BuildRows()
    {
        AddRow().Init(UserNameRow, "", ZrLanguageBuiltin.inputAccountTip.value, InputContent.Standard,
            endEditCallBack: _ => CheckTypedName());
        AddRow().Init(PasswordRow, ZrLanguageBuiltin.passwardLengthErrorTip.value, ZrLanguageBuiltin.inputPasswordTip.value,
            InputContent.Password, row => ShowProblem(row, LengthProblem(GetInputStrByCode(row))));
        AddRow().Init(RepeatRow, ZrLanguageBuiltin.confirmPasswordErrorTip.value, ZrLanguageBuiltin.confirmPasswordTip.value,
            InputContent.Password, _ => CheckTypedRepeat());
        _inputItemList[^1].InputBox.Submit.AddListener(_ => OnClickRegist());
    }

    private LogonInputItemCtrl AddRow()
    {
        _inputItemList.Add(LogonInputItemCtrl.GetItem(InputItemParent));
        return _inputItemList[^1];
    }

    private void PlaceRows(float startYPos)
    {
        foreach (var (index, row) in _inputItemList.Index())
            row.Transform.LocalPosition = new Vector3(0, startYPos - (row.Rect.Size.Y + RowSpacing) * index, 0);

        var last = _inputItemList[^1];
        var below = (last.Rect.Size.Y + BtnParent.Size.Y) / 2;
        BtnParent.Transform.LocalPosition = last.Transform.LocalPosition - Vector3.UnitY * below;
    }

    private void CheckTypedName()
    {
        var name = GetInputStrByCode(UserNameRow);
        ShowProblem(UserNameRow,
            name == "" ? ZrLanguageBuiltin.usernameEmperty : checkUserName(name) ? ZrLanguageBuiltin.usernameFormatTip : null);
    }

    private void CheckTypedRepeat() => ShowProblem(RepeatRow,
        GetInputStrByCode(RepeatRow) != GetInputStrByCode(PasswordRow) ? ZrLanguageBuiltin.confirmPasswordErrorTip : null);

    // A field also ends its edit when the form closes, which is no reason to complain.
    private void ShowProblem(int row, ZrLanguageKey<ZrLanguageBuiltin>? problem) =>
        _inputItemList[row].ShowTip(problem != null && IsActiveAndEnabled, Theme.Color("complaint"), problem?.value ?? "");
}
