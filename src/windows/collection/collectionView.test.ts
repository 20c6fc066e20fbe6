import { expect, test } from 'vitest';
import { stage } from '#engine';
import { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { finger, hearEvents, pass, sent, shownBelow, signIn, tap, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { CollectionHeroComp } from './collectionHeroComp.ts';
import { CollectionView } from './collectionView.ts';

useGame();

function show(heroId: number, skinId?: number) {
  WinMgr.clear();
  const view = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/collectionView')!.component(CollectionView)!;
  stage.scene!.root.insertChild(view.node, 3);
  view.open(heroId, skinId);
  pass(0.5);
  return view;
}
const members = ({ node }: CollectionView) => node.componentsBelow(CollectionHeroComp);
/** What stands below a member's card. */
const ways = (member: CollectionHeroComp) => textsOf(member.node).filter((text) => /合成|途径/.test(text));
const isShown = (view: CollectionView, name: string) => shownBelow(view.node).some((node) => node.name === name);

test('a skin in three books turns their pages, and shows the one that is touched', () => {
  signIn();
  pass(2);
  const view = show(14, 1404);
  const page = () => [
    view.collectionName.text,
    members(view).map(({ skinId }) => skinId),
    isShown(view, 'prev'),
    isShown(view, 'next'),
  ];
  const books = [1, 2, 3].map((id) => HeroDataMgr.getSkinCollectionData(id)!);
  expect(page()).toEqual([books[0].Name, books[0].SkinIds, false, true]);
  tap('next');
  expect(page()).toEqual([books[1].Name, books[1].SkinIds, true, true]);
  tap('next');
  expect(page()).toEqual([books[2].Name, books[2].SkinIds, true, false]);

  const { calls } = hearEvents();
  finger.tap(members(view)[2].card);
  expect(calls).toContainEqual([GameCore.SELECT_SKIN_CHANGED, 1301]);
  expect(members(view).map(({ selected }) => selected)).toEqual([false, false, true, false]);
});

test('a hero of a single book; who is missing or on trial can be made, once', () => {
  signIn();
  pass(2);
  const { heroData, itemData } = UserDataMgr;
  const [own, onTrial, missing] = HeroDataMgr.getHeroCollectionData(2)!.HeroIds!;
  heroData.deleteHero([missing]);
  heroData.addHeros(
    [
      { hero_id: own, expire_time: 0 },
      { hero_id: onTrial, expire_time: 2 ** 31 - 1 },
    ].map((hero) => gamedef.HeroCard.create(hero)),
    true,
  );
  const [cost] = HeroDataMgr.getHeroComposeItemPack(missing)!;
  itemData.setItems([gamedef.Item.create({ item_id: cost.Id, count: cost.Count })]);
  const view = show(own);
  expect(members(view).map(ways)).toEqual([[], ['合成'], ['合成']]);
  expect([view.collectionLabel.text, isShown(view, 'next'), isShown(view, 'pages')]).toEqual([
    '收藏英雄 2/3',
    false,
    false,
  ]);

  // Two taps ask twice, but only one request leaves.
  for (const _ of [1, 2]) members(view)[2].composeClick();
  for (const _ of [1, 2]) tap('确定', 0.3);
  expect(sent('CReqComposeHeroCard')).toEqual([{ hero_id: missing }]);
});
