namespace Arvenhold.Client.Account;

/// <summary>Where pictures are handed to a social service. This product has none, so every share fails.</summary>
public static class ZrShareSDK
{
    public static void ShareToWeChatByScreenShot(ZrCallBackBool finishCallBack, ZrCallBackVoid finishScreenCaptureCallBack)
    {
        finishScreenCaptureCallBack();
        finishCallBack(false);
    }
}
