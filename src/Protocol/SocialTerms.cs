namespace Arvenhold.Protocol;

/// <summary>Channels travel by name.</summary>
public enum ChatChannel { CHANNEL_EMPTY, CHANNEL_ALL, CHANNEL_WORLD, CHANNEL_PRIVATE, CHANNEL_SYS, channelUnion, CHANNEL_SERVICE }

public enum ChatDataType { Undefined = -1, Normal, Private, Vs, Sys, Report, Achieve, LegendHall2V1, Corps, LuckValue }

/// <summary>Which page of a channel: older than a time, newer than a time, or the newest.</summary>
public enum GetChatInfoType { BEFOR, LATER, NEW }

public enum VsState { Waiting, InBattle, Over }

public enum PrivateMsgType { TextMsg, VSMsg, VSReport }

public enum MailType { System, Function, Friend, Other }

public enum MailOperateState { ReadMail, ReceiveMailAward, DeleteMail }

/// <summary>A line in a room for two: the number of a set phrase, or typed words.</summary>
public enum ChatMsgType { Fast, Text }
