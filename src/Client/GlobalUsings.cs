global using Arvenhold.Client.Core;
global using Arvenhold.Client.Net;
global using Arvenhold.Engine;
global using Arvenhold.Protocol;
