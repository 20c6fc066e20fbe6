/*
 * Checks the hero and skin cards, the hero information window and the titled text by what a player
 * would see: texts, picture names and active nodes. The helpers put a view into a battle scene and
 * set its fields; the tests then move time, pointer or player data and read the node tree again.
 * Hero cards come from a pool, so several tests return a card and check that its next user finds
 * no trace of the last one. Names and most numbers are those of the game's own tables, so a change
 * there can fail a test.
 */
import { describe, expect, test } from 'vitest';
import { host, type Node, RichText, Sprite, stage } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AliveState, WarningIconType } from '#src/shell/gameEnum.ts';
import { connect, enter, finger, mouse, nodeNamed, pass, sent, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { HeroTips } from '../tips/heroTips.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { AttriLabel } from './attriLabel.ts';
import { HeroItemComp } from './heroItemComp.ts';
import { HeroSkinComp } from './heroSkinComp.ts';

useGame();

const [ZEUS, POSEIDON, THOR, ODIN] = [1, 2, 7, 8];
const NOT_IN_COLLECTION = 200001;

/**
 * Enters the battle scene only if it is not the current one, so a second view in the same test
 * joins the first instead of replacing the scene.
 */
function shown(node: Node | undefined): Node {
  if (stage.scene?.name !== 'battlescene1v1') enter('battlescene1v1');
  stage.scene!.root.addChild(node!);
  return node!;
}
/**
 * `Object.assign` runs the setters in the order in which the fields are written, so options such
 * as `usePveAttri` stand before `heroId`.
 */
const heroView = (fields: Partial<HeroItemComp>) =>
  Object.assign(shown(HeroItemComp.createNode()).component(HeroItemComp)!, fields);
/**
 * `canShowGetway` has to be written before `skinId`, whose setter reads it.
 */
const skinView = (fields: Partial<HeroSkinComp>) =>
  Object.assign(shown(ViewUtil.createHeroSkin()).component(HeroSkinComp)!, fields);

const own = (hero: Partial<gamedef.HeroCard>) => UserDataMgr.heroData.addHeros([gamedef.HeroCard.create(hero)]);
/**
 * In the order hp, attack, strength, intellect, speed.
 */
const numbersOf = (view: HeroItemComp) =>
  [view.hpLabel, view.attLabel, view.strengthLabel, view.intellectLabel, view.speedLabel].map(({ num }) => num);
/** The last part of the path of each picture that is seen. */
const picturesOf = (node: Node) =>
  node
    .componentsBelow(Sprite)
    .flatMap(({ node, picture }) => (node.activeInTree && picture ? picture.path.split('/').slice(-1) : []));

describe('a hero', () => {
  test('shows its row, in the skin that the player chose; refined attributes only where they count', () => {
    own({ hero_id: ZEUS, skin_id: 101, strength: 8, intellect: 9, speed: 7 });
    // Hp is taken from the table, while the other numbers are written out below.
    const [zeus, thor] = [ZEUS, THOR].map((id) => HeroDataMgr.getHeroCard(id)?.Hp);
    const view = heroView({ heroId: ZEUS });
    // The refined 8, 9 and 7 must not show here: 3, 4 and 2 are the defaults. The picture is that
    // of skin 101, not of the hero's id.
    expect([view.img.resName, view.hero_name.text, ...numbersOf(view)]).toEqual(['hero/101', '宙斯', zeus, 2, 3, 4, 2]);
    expect(picturesOf(view.node)).toEqual(expect.arrayContaining(['force_1', 'stength', 'speed', 'intellect_main']));
    expect(numbersOf(heroView({ usePveAttri: true, heroId: ZEUS }))).toEqual([zeus, 2, 8, 9, 7]);
    // Thor is not owned, so even with `usePveAttri` he shows his defaults.
    expect(numbersOf(heroView({ usePveAttri: true, heroId: THOR }))).toEqual([thor, 2, 5, 1, 2]);

    // The attribute passed in replaces the hero's own main one, so intellect loses its shine;
    // without an argument none shines.
    view.updateAttributeView(gameconf.HeroStatType.HSTStrength);
    expect(picturesOf(view.attriNode)).toEqual(['strenth_main', 'speed', 'intellect']);
    view.updateAttributeView();
    expect(picturesOf(view.attriNode)).toEqual(['stength', 'speed', 'intellect']);
  });

  test('has one glow, however many rare heroes it has shown, and none for a common one', () => {
    const view = heroView({ heroId: ZEUS });
    view.heroId = ODIN;
    view.heroId = THOR;
    pass(0.2);
    // The glow stays as the one child of its holder, and for Thor the holder is merely hidden. A
    // second child would mean that the glow was added again.
    expect([view.rareIcon.active, view.rareIcon.children.length]).toEqual([false, 1]);
  });

  // Each row gives a state, the call that sets it and the pictures it adds to a plain card, in
  // tree order. Confirming after a pre-selection swaps 'preselect' for 'select' but leaves the
  // mask, which confirming at once does not bring. In the row 'free again', `AliveState.None` also
  // lifts the ban.
  test.each<[string, (view: HeroItemComp) => unknown, string[]]>([
    ['pre-selected', (view) => Object.assign(view, { preSelected: true }), ['mask', 'preselect']],
    [
      'confirmed after that',
      (view) => Object.assign(view, { preSelected: true, recommend: true, selectedComfirm: true }),
      ['mask', 'select'],
    ],
    ['confirmed at once', (view) => Object.assign(view, { selectedComfirm: true }), ['select']],
    ['wished for', (view) => Object.assign(view, { recommend: true }).setRecommend(false), ['recommendFriend']],
    ['in a team', (view) => Object.assign(view, { usedInLadder: true }), ['role_mask_8', 'used_inladder']],
    ['beaten', (view) => view.setAliveState(AliveState.Lost), ['mask', 'icon_defeated']],
    ['banned', (view) => Object.assign(view, { selectedBan: true }), ['mask', 'bg_jy']],
    ['free again', (view) => Object.assign(view, { selectedBan: true }).setAliveState(AliveState.None), []],
    ['new', (view) => view.setWarningType(WarningIconType.New), ['icon_new']],
    ['in need of a look', (view) => view.setWarningType(WarningIconType.Warning), ['icon_warning']],
  ])('that is %s has its marks, and loses them in the pool', (_, mark, pictures) => {
    const view = heroView({ heroId: THOR });
    pass(0.2);
    // Taken before the mark is set, so the rows need to list only what is added.
    const plain = picturesOf(view.node);
    mark(view);
    expect(picturesOf(view.node)).toEqual([...plain, ...pictures]);

    HeroItemComp.returnNode(view.node);
    // Being the same component proves that the card came from the pool; with a fresh one the last
    // check would show nothing.
    expect(heroView({ heroId: THOR })).toBe(view);
    pass(0.2);
    expect(picturesOf(view.node)).toEqual(plain);
  });

  // The token mark needs all three: `showZsl`, a token that has not run out, and a hero of the
  // collection. Each of the last three rows breaks one of them.
  test.each([
    [POSEIDON, true, 100, 'token'],
    [POSEIDON, true, -1, 'notOwn'],
    [POSEIDON, false, 100, 'notOwn'],
    [NOT_IN_COLLECTION, true, 100, 'notOwn'],
  ])('%i that is not owned (showZsl %s, token for %i s) is marked "%s"', (heroId, showZsl, seconds, mark) => {
    // Relative to the server's time, so -1 is a token that ran out a second ago.
    const token = { item_id: ItemDataMgr.GODSTOKENFREE, count: 1, expire_time: GameCore.serverTimeStamp + seconds };
    UserDataMgr.itemData.addItem(gamedef.Item.create(token));
    const view = heroView({ heroId, showZsl, isOwn: false });
    // Both nodes are looked at, so the test also fails if the two marks show together.
    expect([view.zslNode, view.notOwnNode].filter(({ active }) => active).map(({ name }) => name)).toEqual([mark]);
  });

  test('counts its time down when it is told to', () => {
    const view = heroView({ heroId: THOR, expiredTime: 0 });
    // Without an expiry time the label is not even created.
    expect(view.node.child('countdownLabel')).toBeUndefined();
    view.expiredTime = GameCore.serverTimeStamp + 3600;
    // The steps add up: 3600 seconds are left at first, then 3599, then 0, when the text
    // disappears. The label changes through `onTick`, so it is called after each step.
    const told = [0, 1, 3599].map((seconds) => {
      GameCore.serverTimeStamp += seconds;
      view.onTick();
      return textsOf(view.node)[1];
    });
    expect(told).toEqual(['1小时', '59分59秒', undefined]);
  });

  test('stays new until a list has shown it as new', () => {
    own({ hero_id: THOR });
    own({ hero_id: ODIN });
    // Both heroes are new to the player, but only this view is flagged as new. Showing Odin's
    // without the flag must not use up his entry.
    heroView({ heroId: THOR, isNew: true }).isInViewRect(true);
    heroView({ heroId: ODIN }).isInViewRect(true);
    UserDataMgr.heroData.updateNewGet();
    expect(UserDataMgr.heroData.newGet).toEqual([ODIN]);
  });

  test('has a tooltip, which the next user of the pool does not get', () => {
    const view = heroView({ enableTips: true, heroId: THOR });
    mouse.move(view.node);
    pass(0.4);
    expect(TipsMgr.currentTip?.component(HeroTips)?.heroName.text).toBe('托尔');
    // Returning the card also has to close the tooltip that is open for it.
    HeroItemComp.returnNode(view.node);
    expect(TipsMgr.currentTip).toBeUndefined();

    // The pointer leaves first, so that the next move enters the card anew. Odin's card does not
    // ask for tooltips; one that appeared would come from a flag left over in the pool.
    mouse.move({ x: 400, y: 0 });
    mouse.move(heroView({ heroId: ODIN }).node);
    pass(0.4);
    expect(TipsMgr.currentTip).toBeUndefined();
  });

  test('that was detached is pooled as clean, once, and dies with the scene', () => {
    const { node } = heroView({ heroId: THOR, selected: true });
    node.on('touchEnd', () => {});
    node.detach();
    HeroItemComp.returnNode(node);
    // The second return must have no effect, or two users would get the same node.
    HeroItemComp.returnNode(node);
    // A request with `true` must not be served with this node, although it lies in the pool.
    expect(HeroItemComp.createNode(true)).not.toBe(node);
    const again = HeroItemComp.createNode()?.component(HeroItemComp);
    // Hero, selection and foreign listeners are all gone, though the node was detached before it
    // was returned.
    expect([again?.heroId, again?.selected, again?.node.listens('touchEnd')]).toEqual([0, false, false]);
    expect(HeroItemComp.createNode()).not.toBe(node);

    HeroItemComp.returnNode(node);
    // The node lies in the pool at this moment, outside the tree, and must still be destroyed with
    // the scene.
    enter('adventurescene');
    expect(node.isValid).toBe(false);
  });
});

describe('a skin', () => {
  const [TIMED, GIVEN_AWAY, COMPOSED] = [101, 1701, 301];

  test('looks up whether it is owned, and keeps nothing of the one before', () => {
    own({ hero_id: THOR });
    UserDataMgr.skinData.addSkins([gamedef.Skin.create({ skin_id: TIMED, expire_time: 2 ** 31 })]);
    const view = skinView({ canShowGetway: true });
    // The digits stand for countdown, not owned and way to get. Thor's number serves as a skin id
    // here: it is his original skin, owned through the hero without a record of its own. The
    // composed skin offers no way to get it. 999 is not in the table, so the marks of the skin
    // before it stay.
    const marks = [TIMED, GIVEN_AWAY, THOR, COMPOSED, 999].map((id) => {
      view.skinId = id;
      return [view.countdownLabel.node, view.notOwnNode, view.getWayNode].map(({ active }) => +active).join('');
    });
    expect(marks).toEqual(['100', '011', '000', '010', '010']);
    // The id is stored before the table is asked, so it is already 999 while the name is still
    // that of the composed skin.
    expect([view.id, view.skin_name.text]).toEqual([999, '玫瑰石庭·美杜莎']);
    expect(skinView({ skinId: GIVEN_AWAY }).getWayNode.active).toBe(false);
  });

  test('tells where it comes from', () => {
    skinView({ canShowGetway: true, skinId: GIVEN_AWAY });
    finger.tap(nodeNamed('获取途径'));
    expect(WinMgr.lastPopupName).toBe('confirmWin');
  });
});

describe("a hero's information", () => {
  test('has the numbers of an adventure if it gets them, and no button outside the arena', () => {
    enter('battlescene1v1');
    const base_data = { hp: 7, atk: 5, strength: 9, intellect: 8, speed: 6 };
    // The fourth argument is the arena type; undefined means outside the arena.
    const win = WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, ZEUS, undefined, { base_data })!;
    // The spell text is compared with itself here and checked by the pattern below. A button would
    // add its caption to the list.
    expect(textsOf(win.node)).toEqual(['神灵信息', '宙斯', '攻击：5', '血量：7', win.spellDesc.text]);
    expect([win.stengthLabel.num, win.intellectLabel.num, win.speedLabel.num]).toEqual([9, 8, 6]);
    // A dot does not match a line break, so the pattern allows exactly two spells, each ending its
    // line.
    expect(win.spellDesc.text).toMatch(/^<color=#E0BF84>神雷裁决：.+\n<color=#E0BF84>众神之王：.+\n$/);
  });

  test('picks the hero in the arena, once', () => {
    enter('battlescene1v1');
    connect();
    const { confirmBtn } = WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, THOR, 1)!;
    pass(0.3);
    finger.tap(confirmBtn.node);
    // The second tap must send nothing: the match below also compares the length of the list.
    finger.tap(confirmBtn.node);
    expect(sent('CReqArenaSelect')).toMatchObject([
      { id: THOR, select_type: cmsg.CNotifyArenaSelectData_SelectType.HERO, arena_type: 1 },
    ]);
    pass(0.3);
    expect(WinMgr.hasPopup).toBe(false);
  });
});

describe('a titled text', () => {
  const block = (fields: Partial<AttriLabel>) =>
    Object.assign(ViewUtil.createAttributeLabel()!.component(AttriLabel)!, fields);

  test('has its height before it is shown, also with the larger letters of a phone', () => {
    const content = '字'.repeat(30);
    // Three lines of 30 and 44 for the rest make 134; on the phone the same text takes four lines
    // of 32, which makes 172.
    expect(block({ attriWidth: 200, content }).node.height).toBe(44 + 3 * 30);
    host.profile = 'phone';
    const onPhone = block({ attriWidth: 200, content });
    // Empty content is ignored: text and height stay as they were.
    onPhone.content = '';
    expect([onPhone.node.height, onPhone.node.componentBelow(RichText)?.text]).toEqual([44 + 4 * 32, content]);
  });

  test('lists the requirements of a card that are not 0, each with its own sign', () => {
    const view = block({});
    // Type 2 with value 3 gives the text '速度3' and the sign 'attri_2'; the entry with value 0
    // leaves neither.
    view.setCardView([
      { StatType: 2, Value: 3 },
      { StatType: 0, Value: 0 },
    ]);
    // `picturesOf` counts only nodes that are active in the tree, so the block has to be in a
    // scene first.
    shown(view.node);
    expect([textsOf(view.node), picturesOf(view.node)]).toEqual([['速度3'], ['di_blue', 'attri_2']]);
  });
});
