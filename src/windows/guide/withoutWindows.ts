// Goes on without the windows round the tutorial's battles, until these are built.
import { device } from '#engine';
import { ProtoBufId } from '#proto';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';

/** Chance chooses a name and a head. */
export function createRoleByChance(owner: object) {
  notBuilt('guideBattles');
  const { DefaultAvatarHeadItem: heads = [], DefaultAvatarBorderItem: borders = [] } = GameCore.globalData ?? {};
  const ask = () => {
    const { Gender, ItemId } = heads[Math.floor(device.random() * heads.length)];
    WebSocketMgr.instance.ReqCompleteUserInfo(GuideConf.getRandomName(), Gender, ItemId, borders[0]);
  };
  const goOn = ({ error_code }: { error_code: number }) =>
    error_code ? ask() : UserDataMgr.instance.guideData.activateGuide();
  WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPCOMPLETEUSERINFO, goOn, owner);
  ask();
}
