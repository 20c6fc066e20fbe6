/*
 * Plays through the spirit windows of a signed-in test account by touching nodes and letting time
 * pass, then compares texts, cards and sent requests. Before each test the account signs in and
 * enters the adventure scene; the helpers open the hall and, from a card in it, the detail window.
 * Messages from the server are either answers to those touches or are handed in directly through
 * receive. The expected ids, levels and amounts rest on the game tables and on what the account
 * starts with, so a change to either can break them.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { stage } from '#engine';
import { gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  enter,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { plainTextsOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { skillsAt } from './spiritRules.ts';

useGame();

const { HERO_SPIRIT_STATUS_QUEST, HERO_SPIRIT_STATUS_GUARD_TREASURY, HERO_SPIRIT_STATUS_OG_EXPEL } =
  gamedef.HeroSpiritStatus;
/** Kinds of which he has one each. */
const [ARTHUR, SPARTACUS] = [1, 7];
/**
 * Three kinds of food and the item that reshaping costs.
 */
const [SMALL, MEDIUM, LARGE, SHAPER] = [10043, 10044, 10045, 10047];

beforeEach(() => {
  signIn();
  enter('adventurescene');
  pass(0.5);
});

/**
 * Gives undefined once he has none of that kind, in spite of the assertion; the tests of reshaping
 * and disbanding check for just that.
 */
const spiritOf = (kind: number) => UserDataMgr.spiritData.spirit.find((spirit) => spirit.hero_spirit_id === kind)!;
/** Changes a spirit on the server too. */
function change(kind: number, fields: Partial<gamedef.HeroSpirit>) {
  // The account's own object is altered and then sent, so that client and server go on from the
  // same values when a later request is answered.
  const spirit = server.world.account('normal').data.hero_spirits.find((one) => one.hero_spirit_id === kind)!;
  receive('CNotifyHeroSpiritUpdate', { spirits: [Object.assign(spirit, fields)] });
}
const hall = () => WinMgr.getWin(WinMgr.HeroSpiritListWin)!;
const detail = () => WinMgr.getWin(WinMgr.HeroSpiritDetailWin)!;
/**
 * Reads the kind from the node's name: spirit_7 gives 7.
 */
const cards = () => hall().ctrl.items.map(({ name }) => Number(name.split('_')[1]));
function openHall() {
  WinMgr.showWin(WinMgr.HeroSpiritListWin, WinMgr.Hide);
  pass(0.5);
}
function openDetail(kind: number) {
  openHall();
  tap(`spirit_${kind}`);
  pass(0.5);
}
/**
 * The large number first, then the texts beside it, as in [24, '/25', '23 / 38']. An empty
 * experience text does not appear, which leaves two entries for a kind he lacks.
 */
const level = () => [nodeNamed('level').componentBelow(NumLabel)?.num, ...texts('level')];
const texts = (name: string) => plainTextsOf(nodeNamed(name));

describe('the hall', () => {
  test('lists what he has and what he lacks, by tab and box', () => {
    openHall();
    expect(cards()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
    const listed = (name: string) => {
      tap(name);
      pass(0.1);
      return cards();
    };
    expect(listed('SR')).toEqual([3, 4]);
    expect(listed(words_ch.book_owned)).toEqual([3]);
    // The box for lacking kinds takes the place of the one for owned kinds. Touching it a second
    // time lifts it, and both kinds of the tab are back.
    expect(listed(words_ch.book_notOwned)).toEqual([4]);
    expect(listed(words_ch.book_notOwned)).toEqual([3, 4]);
    expect(listed(words_ch.book_new)).toEqual([]);
    expect(listed(words_ch.book_new)).toEqual([3, 4]);
    expect(listed(words_ch.newitem)).toHaveLength(10);
  });

  test('puts the higher of two alike first, and leaves out what the table lacks', () => {
    // The first is a second spirit of kind 7, at level 9 while his own is at level 1. Kind 99 has
    // no entry in the table. So 7 stands twice among the cards, and index 6 must be the higher
    // one.
    const spirits = [
      { id: 21, hero_spirit_id: SPARTACUS, level: 9, status: HERO_SPIRIT_STATUS_QUEST },
      { id: 22, hero_spirit_id: 99, level: 1 },
    ];
    receive('CNotifyHeroSpiritUpdate', { spirits });
    openHall();
    expect(cards()).toEqual([1, 2, 3, 4, 5, 6, 7, 7, 8, 9, 10]);
    expect(textsOf(hall().ctrl.items[6])).toContain('Lv:9');
  });

  test('shows ten masked kinds to a player without spirits', () => {
    UserDataMgr.spiritData.clear();
    openHall();
    expect(cards()).toHaveLength(10);
    // Cards of kinds he lacks carry no level, so no text may start with Lv.
    expect(textsOf(hall().ctrl.node).filter((text) => text.startsWith('Lv'))).toEqual([]);
  });
});

describe('a spirit', () => {
  // A minus marks a locked skill. Levels 24 and 25 lie on either side of a step: 111001 becomes
  // 111002, while the last skill stays locked at its lowest step, 101003. At level 100 that one is
  // open too, at 101005.
  test.each([
    [1, ['111001', '125001', '102001', '-101003']],
    [24, ['111001', '125001', '102001', '-101003']],
    [25, ['111002', '125002', '102002', '-101003']],
    [100, ['111005', '125005', '102005', '101005']],
  ])('of level %i has its skills at their present steps', (level, steps) => {
    expect(skillsAt(ARTHUR, level).map(({ stepId, isLocked }) => (isLocked ? '-' : '') + stepId)).toEqual(steps);
  });
  test('has the skills that can still rise before the others', () => {
    // The highest steps of the first two ask for level 25 or more, those of the last two for less.
    // One that asks for exactly 25 still counts among the first.
    expect(skillsAt(8, 25).map(({ stepId }) => stepId)).toEqual([114002, 121002, 106001, 104001]);
  });

  test('is fed one piece, which flies to it, and then all, while a double tap sends once', () => {
    openDetail(SPARTACUS);
    // No time passes between the touches, so the second comes while the first request is still
    // under way.
    tap('useOne', 0);
    tap('useOne', 0);
    const { id } = spiritOf(SPARTACUS);
    expect(sent('CReqHeroSpiritAddExp')).toMatchObject([{ spirit_id: id, item_id: SMALL, item_count: 1 }]);
    // The light flies for 0.3 s and rests for 0.1 s, so at 0.35 s the bar has not moved yet. The
    // fill takes another 0.1 s and is done well before 0.65 s.
    pass(0.35);
    expect(level()).toEqual([1, '/25', '0 / 5']);
    pass(0.3);
    expect(level()).toEqual([1, '/25', '1 / 5']);

    tap(`item_${LARGE}`, 0);
    tap('useAll', 0.7);
    expect(level()).toEqual([24, '/25', '23 / 38']);
    // None are left of these: the buttons rest until other food is chosen.
    tap('useAll');
    // One request for the single piece and one for the whole pile; the last touch added none.
    expect(sent('CReqHeroSpiritAddExp')).toHaveLength(2);
    tap(`item_${MEDIUM}`, 0);
    // Looks in during the half second of the rise: the note on the skills is there before the
    // digits have arrived.
    tap('useAll', 0.2);
    expect(texts('skillNote')[0]).toBe(words_ch.herospiritspellupgrade);
    pass(0.6);
    // At its highest level the spirit can't eat any more, and the same panel turns to reshaping,
    // with the cost, the item's amount and a single button.
    expect([level(), texts('consumables')]).toEqual([
      [25, '/25', words_ch.HeroSpiritAttributeComp],
      ['消耗1个塑灵之力', '10', words_ch.HeroSpiritAttributeComp1],
    ]);
  });

  test('counts up in half a second, and on to what has come on the way', () => {
    openDetail(SPARTACUS);
    // From level 1 with an empty bar to level 3, a level takes 0.25 s, so at 0.4 s the digits say
    // 2 although the store already holds 20. That run ends at 0.5 s. The next one, from 3 to 20,
    // takes another half second and is over by 1.05 s.
    change(SPARTACUS, { level: 3, exp: 11 });
    pass(0.3);
    change(SPARTACUS, { level: 20, exp: 330 });
    pass(0.1);
    expect(level()[0]).toBe(2);
    pass(0.65);
    expect(level()[0]).toBe(20);
  });

  test('stays ready for reshaping while another one eats', () => {
    change(SPARTACUS, { level: 25, exp: 516 });
    openDetail(SPARTACUS);
    // This update is for a spirit other than the one on view, so level, bar text and all must stay
    // as they were.
    change(ARTHUR, { exp: 1 });
    pass(1);
    expect(level()).toEqual([25, '/25', words_ch.HeroSpiritAttributeComp]);
  });

  test('lists the steps of a skill until the next touch', () => {
    openDetail(SPARTACUS);
    // The third touch opens the list again, so that the touch on the food has something to close.
    const listed = ['preview', 'preview', 'preview', `item_${MEDIUM}`].map((name) => {
      finger.tap(nodeNamed(name, detail().node).children.at(-1) ?? nodeNamed(name));
      return textsOf(detail().node).includes(words_ch.herospiritspellpreview);
    });
    expect(listed).toEqual([true, false, true, false]);
  });

  test('that he lacks can only be looked at', () => {
    openDetail(8);
    // Without a spirit of his own the window shows the kind at its highest level. The preview of
    // reshaping stays within reach, while disbanding and feeding do not.
    expect(level()).toEqual([25, '/25']);
    expect([detail().btnDisBand.active, detail().btnRemodeling.active]).toEqual([false, true]);
    expect(textsOf(detail().node)).not.toContain(words_ch.HeroSpiritAttributeComp2);
  });
});

describe('reshaping', () => {
  // Level 25 is the highest for this kind, and reshaping needs it.
  const complete = () => change(SPARTACUS, { level: 25, exp: 516 });

  test.each([
    [HERO_SPIRIT_STATUS_QUEST, words_ch.herospirit_yuanzeng],
    [HERO_SPIRIT_STATUS_GUARD_TREASURY, words_ch.herospirit_baoku],
    [HERO_SPIRIT_STATUS_OG_EXPEL, words_ch.herospirit_og_expel],
  ])('waits while the spirit is busy (%i)', (status, reason) => {
    complete();
    change(SPARTACUS, { status });
    openDetail(SPARTACUS);
    tap('useAll');
    // The reason comes as a toast, and no window to confirm may open.
    expect([toasts(), WinMgr.getWin('confirmWin')]).toEqual([[reason], undefined]);
  });

  test('offers what is missing', () => {
    change(ARTHUR, { level: 100, exp: 30_070 });
    receive('CNotifyUpdateItem', { items: [{ item_id: SHAPER, count: 3 }] });
    openDetail(ARTHUR);
    tap('useAll');
    // The counter starts at what is short: 10 are needed and he has 3.
    expect(WinMgr.getWin(WinMgr.QUICKBUY)?.countSelector.num).toBe(7);
  });

  test('puts a new spirit in the place of the old one, which the story and the hall tell too', () => {
    complete();
    openDetail(SPARTACUS);
    tap('useAll');
    tapTwice('confirm');
    expect(sent('CReqHeroSpiritReshape')).toHaveLength(1);
    // Leaves time for the answer and for the animation that swaps the spirits.
    pass(1.5);
    expect(spiritOf(SPARTACUS)).toBeUndefined();
    const reshaped = UserDataMgr.spiritData.spirit.at(-1)!;
    expect(detail().btnDisBand.active).toBe(true);
    expect(level()[0]).toBe(1);
    tap(words_ch.herospiritdetail_2);
    const { Story, Name } = HeroSpiritDataMgr.getHeroSpiritData(reshaped.hero_spirit_id)!;
    expect(textsOf(detail().node)).toEqual(expect.arrayContaining([Story, Name]));
    tap('back');
    // The old kind keeps a card after its spirit is gone, now as one that he lacks.
    expect(cards().filter((kind) => kind === SPARTACUS)).toHaveLength(1);
  });

  test('may bring the same kind again, or items; and the answer for one spirit leaves the window of another as it is', () => {
    const MEDEA = 5;
    // Hands in an answer without a request before it. The result is the name on view, or undefined
    // once the window is closed.
    const answer = (spirit_id: number, id: number, is_decompose = false) => {
      receive('CRespHeroSpiritReshape', {
        spirit_id,
        new_spirit: { is_decompose, spirit: { id, hero_spirit_id: MEDEA, level: 1 } },
      });
      pass(1);
      return detail()?.nameplate.active && detail().nickName.text;
    };
    openDetail(SPARTACUS);
    const { id } = spiritOf(SPARTACUS);
    expect([answer(spiritOf(ARTHUR).id, 90), level()[1]]).toEqual(['斯巴达克', '/25']);
    // Each answer must name the spirit now on view: 91 takes the place of the first, and 92 that
    // of 91. The last one brings items instead of a spirit, so the window closes.
    expect([answer(id, 91), answer(91, 92), answer(92, 92, true)]).toEqual(['美狄亚', '美狄亚', undefined]);
  });
});

describe('disbanding', () => {
  test('brings what the window promises, and closes the detail', () => {
    change(SPARTACUS, { exp: 30, level: 5 });
    openDetail(SPARTACUS);
    tap('disband');
    expect(texts('heroSpiritDisBanWin')).toEqual(
      expect.arrayContaining(['斯巴达克5级 遣散后将会消失，无法找回', '4', '15']),
    );
    // Two quick touches must send one request. The button in the window that asks has the same
    // name as the one that opened it.
    tapTwice('disband', 1);
    expect(sent('CReqHeroSpiritDisband')).toHaveLength(1);
    expect([SMALL, MEDIUM].map((id) => UserDataMgr.getItemCount(id))).toEqual([25, 14]);
    expect([WinMgr.getWin(WinMgr.HeroSpiritDetailWin), spiritOf(SPARTACUS), cards().length]).toEqual([
      undefined,
      undefined,
      10,
    ]);
  });

  test('that is refused changes nothing', () => {
    openDetail(SPARTACUS);
    // The next request of this kind gets an error code for an answer, so the detail must stay open
    // and the spirit keep its level.
    server.answerNext('CReqHeroSpiritDisband', 11201);
    tap('disband');
    tap('disband', 1);
    expect([detail().node.active, spiritOf(SPARTACUS)?.level]).toEqual([true, 1]);
  });
});

describe('in the middle of an animation', () => {
  function dissolve() {
    change(SPARTACUS, { level: 25, exp: 516 });
    openDetail(SPARTACUS);
    tap('useAll');
    tap('confirm', 0);
    const { sprite } = detail().heroImg;
    // Waits in steps of 0.05 s, 2 s at most, since the dissolving begins only after the answer has
    // come. The check below fails if it never does.
    for (let waited = 0; waited < 40 && !sprite.dissolves; waited++) pass(0.05);
    expect(sprite.dissolves).toBe(true);
  }

  test('the window can be closed, and the hall is right', () => {
    openDetail(SPARTACUS);
    tap(`item_${LARGE}`, 0);
    tap('useAll', 0.2);
    // The window is left in the middle of the rise. The hall must show 24 all the same, because
    // that is what the store holds.
    expect(level()[0]).toBeLessThan(24);
    tap('back');
    expect(textsOf(hall().ctrl.items[6])).toContain('Lv:24');
    tap('back');

    dissolve();
    tap('back');
    // The spirit is gone from the store although its animation was cut short, so the card has a
    // name and no level.
    expect([detail(), textsOf(hall().ctrl.items[6])]).toEqual([undefined, ['斯巴达克']]);
  });

  test('a lost line leads to the lobby', () => {
    dissolve();
    // The connection breaks during the animation. After 8 s no popup may be left over the lobby,
    // and the old spirits must be cleared.
    server.world.account('normal').session?.drop();
    pass(8);
    expect([stage.scene?.name, WinMgr.hasPopup, spiritOf(SPARTACUS)]).toEqual(['lobbyscene', false, undefined]);
  });
});

test('the preview of reshaping lists the candidates, and its rules until the next touch', () => {
  openDetail(SPARTACUS);
  tap('remodeling');
  const win = WinMgr.getWin(WinMgr.HeroSpiritReshapeWin)!;
  const candidates = () => win.ctrl.items.map(({ name }) => Number(name.split('_')[1]));
  // Kind 7 itself is no candidate, and the first in the list is chosen from the start. He owns
  // kind 5, so the box for lacking kinds leaves the other four.
  expect([candidates(), win.nickName.text]).toEqual([[5, 6, 8, 9, 10], '美狄亚']);
  tap('spirit_6');
  expect([win.nickName.text, win.level.text]).toEqual(['荆轲', 'Lv.50']);
  tap(words_ch.book_notOwned);
  expect(candidates()).toEqual([6, 8, 9, 10]);
  const shown = ['rules', 'rules', 'rules', 'spirit_8'].map((name) => {
    tap(name);
    return win.rule.active;
  });
  expect(shown).toEqual([true, false, true, false]);
});

test('the information of a spirit tells its skills in battle', () => {
  const show = (id: number) => {
    WinMgr.showWin(WinMgr.HeroSpiritInfoWin, WinMgr.None, id);
    return WinMgr.getWin(WinMgr.HeroSpiritInfoWin)!.lbSpells.text;
  };
  // The s flag lets the dot match line breaks, so both names may stand on different lines, but in
  // this order.
  expect(show(spiritOf(SPARTACUS).id)).toMatch(/薪火相传.*先发制人/s);
  WinMgr.getWin(WinMgr.HeroSpiritInfoWin)?.handleClose();
  pass(0.5);
  // The window takes a spirit's id, not its kind. No spirit has the id 99, and the text stays
  // empty.
  expect(show(99)).toBe('');
});
