import { ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { BaseWindow } from '#src/ui/window/baseWindow.ts';

/**
 * For each window about the own guild. After a reconnect the guild comes later than the rest of the player's data: then
 * `refresh` is called, or the window closes, as he was left without a guild meanwhile. Members, applications and stock
 * come after that, each with its own event; the own guild's window below asks for them.
 */
export function onGuildRestored(refresh: () => void, window: BaseWindow) {
  const hasGuild = () => !!UserDataMgr.guildData.guildInfo;
  const follow = () => (hasGuild() ? refresh.call(window) : window.onClose());
  WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYGUILDDATA, follow, window);
  // Below the window of a room it isn't closed with the others.
  const leave = () => hasGuild() || window.handleClose();
  WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYGUILDMEMBERLEAVE, leave, window);
}
