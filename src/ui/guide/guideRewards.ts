/*
 * Sorts the rewards by item type and queues a result window, then one window for each card type
 * that is present; the `ended` handler goes to whichever window is queued last.
 */
import { type cmsg, gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { WinMgr } from '../window/winMgr.ts';

const { ITCardHero, ITCardBuild, ITExp } = gameconf.ItemType;
const { GRTNone } = gameconf.GameResultType;

type Battle = { record?: cmsg.CNotifyGameOver_Result; result?: gameconf.GameResultType };

/** The end of a battle in the tutorial: the result, then new heroes and cards in windows of their own. */
export function showGuideRewards(rewards: readonly ItemPack[], ended: HandlerData, { record, result }: Battle) {
  const typeOf = ({ Id }: ItemPack) => ItemDataMgr.getItemDataById(Id)?.ItemType ?? 0;
  // Packs of `ITExp` land neither here nor in `reveals`, so no window gets them as rewards.
  const others = rewards.filter((pack) => ![ITCardHero, ITCardBuild, ITExp].includes(typeOf(pack)));
  const reveals = [ITCardHero, ITCardBuild]
    .map((type) => rewards.filter((pack) => typeOf(pack) === type))
    .filter((packs) => packs.length);

  WinMgr.resetWinQueueFlag();
  // Without cards the result is the last window and takes the handler; otherwise only the last
  // reveal does.
  const closed = reveals.length ? undefined : ended;
  WinMgr.showWinInQueue(WinMgr.GAME_RESULT, WinMgr.None, record, closed, result ?? GRTNone, others);
  for (const packs of reveals)
    WinMgr.showWinInQueue(WinMgr.NEWGET, WinMgr.None, packs, packs === reveals.at(-1) ? ended : undefined);
}
