/*
 * Gives the tour a run in progress on the first map and a way into the windows that belong to it.
 * beginRun is a generator: it sends its requests and yields the seconds that its caller must let
 * pass, and the visits start once it has ended. Stops written as text are tapped from the scene,
 * while functions are called only when the visit reaches them, so they read the player's data as
 * it is then.
 */
import { gamedef } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { WSQZStoryTimeType } from '#src/shell/gameEnum.ts';
import { WindowPaths } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { nothing, type Stops } from './stops.ts';
import { tapFirst, type Visit } from './visit.ts';

const [MAP, PEDLAR, SHOP] = [1, 10104, 101041];
const [TEA_STALL, SOUP, CARD, EXPEDITION, CHEST] = [10103, 6000111, 1001, 1, 700001];

/** That everybody has. */
const HEROES = [1, 2];

/**
 * A function, so that the list is read at the time of use and not when the module loads. Without a
 * spirit the id is 0.
 */
const spirit = () => UserDataMgr.spiritData.spirit[0]?.id ?? 0;

/** Begins a run on the first map, for which one hero is still to be chosen, and opens its shop. */
export function* beginRun(): Visit {
  const { instance } = WebSocketMgr;
  instance.ReqOGexpelStart(MAP);
  instance.ReqOGexpelSetSpirit(MAP, spirit());
  const deck = UserDataMgr.deckData.commonDeck?.id ?? 0;
  // Both heroes are sent with the same deck, or with 0 if the player has no common deck.
  for (const hero of HEROES) instance.ReqOGExpelSetHero(MAP, hero, deck);
  yield 0.5;
  WinMgr.showWin(WinMgr.MapZoneWin, WinMgr.Hide, MAP);
  // Its story is told once.
  yield* tapFirst('skip');
  instance.ReqOGExpelStartEvent(MAP, PEDLAR, SHOP, SHOP);
  yield 0.5;
  // visitAll takes the number of windows open at its start as its floor, so the one on top is
  // closed before any visit.
  WinMgr.closeWin();
  yield 0.5;
}

/** While that run is under way. */
export const adventure: Stops = {
  [WindowPaths.AdventureWin]: '',
  [WindowPaths.HeroSpiritListWin]: 'yld',
  [WindowPaths.HeroSpiritDetailWin]: 'yld > spirit_1',
  [WindowPaths.HeroSpiritReshapeWin]: 'yld > spirit_1 > remodeling',
  [WindowPaths.HeroSpiritDisBanWin]: 'yld > spirit_1 > disband',
  [WindowPaths.HeroSpiritRECRUIT]: 'yld > recruit',
  [WindowPaths.HeroSpiritDrawWin]: 'yld > recruit > single',
  [WindowPaths.HeroSpiritInfoWin]: () => [spirit()],
  [WindowPaths.ExpeditionWin]: nothing,
  [WindowPaths.ExpeditionStartWin]: () => [EXPEDITION],
  [WindowPaths.ExpeditionSpeedupWin]: () => [EXPEDITION],
  [WindowPaths.ChestPreviewWin]: () => [CHEST],
  [WindowPaths.TreasuryWin]: nothing,
  [WindowPaths.TreasuryIntroWin]: nothing,

  [WindowPaths.LandWin]: 'wsqz',
  [WindowPaths.LandMapWin]: 'wsqz > landItem > goto',
  // If there is no list of this type, the index throws inside the visit and visitAll reports it
  // under this path.
  [WindowPaths.StoryWin]: () => [WSQZDataMgr.getStoryDatas(WSQZStoryTimeType.map)![0]],
  [WindowPaths.SelectSpiritWin]: () => [MAP],
  [WindowPaths.EDITHEROWIN]: () => [MAP],
  [WindowPaths.WsqzBuildCardWin]: () => [MAP],
  [WindowPaths.MapZoneWin]: () => [MAP],
  [WindowPaths.MapInfoWin]: () => [MAP],
  [WindowPaths.wsqzExploerWin]: () => [TEA_STALL, MAP],
  [WindowPaths.wsqzShopWin]: () => [MAP, gamedef.OGExpelMapEventInfo.create({ cur_event_id: SHOP })],
  // The map is not among the arguments but goes by way of shared data. It is set in time because
  // visit calls the stop while it gathers the arguments for showWin.
  [WindowPaths.USEITEMFORHEROWIN]: () => {
    UserDataMgr.wsqzData.currentMapId = MAP;
    return [SOUP, 1];
  },
  [WindowPaths.WsqzCardPromptWin]: () => [MAP, CARD],
};
