global using ZrCallBackBool = Arvenhold.Client.Net.RpcCommon.ZrCallBackBool;
global using ZrCallBackCommon = Arvenhold.Client.Net.RpcCommon.ZrCallBackCommon;
global using ZrCallBackFloat = Arvenhold.Client.Net.RpcCommon.ZrCallBackFloat;
global using ZrCallBackInt = Arvenhold.Client.Net.RpcCommon.ZrCallBackInt;
global using ZrCallBackobject = Arvenhold.Client.Net.RpcCommon.ZrCallBackobject;
global using ZrCallBackString = Arvenhold.Client.Net.RpcCommon.ZrCallBackString;
global using ZrCallBackVoid = Arvenhold.Client.Net.RpcCommon.ZrCallBackVoid;

// Only what everything stands on. A file that uses another feature names it at its head.
global using Arvenhold.Client.Audio;
global using Arvenhold.Client.Core;
global using Arvenhold.Client.Lang;
global using Arvenhold.Client.Net;
global using Arvenhold.Client.Res;
global using Arvenhold.Client.UI;
global using Arvenhold.Engine;
global using Arvenhold.Protocol;
