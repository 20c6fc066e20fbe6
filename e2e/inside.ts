// What a function that runs inside the page has at hand: the engine, and the hubs from which all else is reached.
export * from '#engine';
export { cmsg, ProtoBufId } from '#proto';
export { BattleMgr } from '#src/battle/model/battleMgr.ts';
export { CardComp } from '#src/battle/views/cards/cardComp.ts';
export { ButtonbarArea } from '#src/battle/views/controls/buttonbarArea.ts';
export { OperateArea } from '#src/battle/views/controls/operateArea.ts';
export { BattleInfo } from '#src/battle/views/hud/battleInfo.ts';
export { GuideConf } from '#src/data/config/guideConf.ts';
export { UserDataMgr } from '#src/data/player/userDataMgr.ts';
export { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
export { TableDataMgr } from '#src/data/tableDataMgr.ts';
export { WebSocketMgr } from '#src/net/webSocketMgr.ts';
export { GameCore } from '#src/shell/gameCore.ts';
export { AudioMgr } from '#src/shell/media/audioMgr.ts';
export { CommonBtn } from '#src/ui/controls/commonBtn.ts';
export { TipsMgr } from '#src/ui/window/tipsMgr.ts';
export { WinMgr } from '#src/ui/window/winMgr.ts';
