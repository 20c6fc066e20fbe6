/*
 * Tests the design of a hero from payment to submission, through the real windows and the test
 * server. Steps that aren't under test are skipped by writing straight into the local design,
 * which the store hands out as a live object and the editor reads when it opens. The helpers
 * touch, choose and tapLink stand for the player's finger in the lists and in the links of a
 * sentence. What counts is checked in three places: what the windows show, what was sent, and what
 * the store holds afterwards.
 */
import { beforeEach, expect, test } from 'vitest';
import { stage } from '#engine';
import { cmsg, gamedef } from '#proto';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { WorkShopECAType, WorkShopSpellType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, finger, nodeNamed, pass, sent, shownBelow, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { addPart, setParameter } from './spellParts.ts';

const HERO = 200001;
const { STATUS_DESIGN, STATUS_SUBMITTED } = gamedef.UserWorkshopHeroDesignInfo_Status;
const store = WorkShopDataMgr.instance;

useGame();
beforeEach(() => {
  signIn();
  enter('workshopscene');
  // Empties the spells in the design itself, so that each test begins without any.
  Object.assign(store.getDesignHeroData(HERO), { spells: [] });
});

/**
 * Goes straight to the editor, past the info window and its payment.
 */
const openEditor = () => {
  WinMgr.showWin(WinMgr.HeroDesign, WinMgr.Hide, HERO);
  pass(0.5);
  return WinMgr.getWin(WinMgr.HeroDesign)!;
};
const openInfo = () => {
  WinMgr.showWin(WinMgr.HeroDesignInfo, WinMgr.None, HERO);
  pass(0.5);
  return WinMgr.getWin(WinMgr.HeroDesignInfo)!;
};

/** Taps these entries of the window on top, one after the other. */
function touch(...texts: string[]) {
  // The entries are looked up anew for each text, because touching a family is what fills the
  // second list.
  for (const text of texts) {
    const isEntry = (name: string) => name === 'optionItem' || name === 'paramItem' || name === text;
    const entries = shownBelow(WinMgr.lastPopup!).filter(({ name }) => isEntry(name));
    // The text has to be the whole label of an entry, not a part of it. If several fit, the last
    // one is taken.
    finger.tap(entries.findLast((entry) => textsOf(entry).includes(text))!);
    pass(0.1);
  }
}
/** And confirms the last of them. */
function choose(...texts: string[]) {
  touch(...texts);
  tap('确定');
}
/**
 * Links count from 0, in the order in which they stand below the node.
 */
function tapLink(part: string, nth: number) {
  finger.tap(shownBelow(nodeNamed(part)).filter(({ name }) => name === 'link')[nth]);
  pass(0.5);
}

/** An active spell, and numbers, to which nothing is missing. */
function writeSpell() {
  const { hero_base_data } = store.getDesignHeroData(HERO);
  // These numbers use up the points exactly, which the test of the lost line relies on when it
  // reads 0 points left.
  Object.assign(hero_base_data, { atk: 4, hp: 15, strength: 0, intellect: 0, speed: 15, main_stats: 2 });
  const spell = Object.assign(store.getDesignHeroSpell(HERO, 0), { name: '疾风' });
  addPart(spell, WorkShopConfMgr.getCondition(20501)!, false);
  addPart(spell, WorkShopConfMgr.getAction(3020109)!, false);
  // Without this amount the action would count as unfinished; the 3 is also what a later test
  // looks for in the sentence.
  setParameter(spell.ecaData.action, 11, 3);
  return spell;
}

test('a hero is paid for, designed link by link and submitted, and reads the same when the server tells him', () => {
  openInfo();
  // Each button is tapped twice with no time between, and still a single payment may be sent.
  for (const button of ['start', 'confirm']) {
    finger.tap(nodeNamed(button));
    tap(button, 1);
  }
  expect(sent('CReqWorkshopDesignHero')).toHaveLength(1);
  const { attriCtrl, spellCtrl } = WinMgr.getWin(WinMgr.HeroDesign)!;
  enterText(attriCtrl.atkSelector.numBox, '12');
  // Twelve is more than the points allow: the box is set back to 10, which leaves none.
  expect([attriCtrl.atkSelector.numBox.text, attriCtrl.pointRemain]).toEqual(['10', 0]);
  // Lowering the attack first frees the points that life and speed need. Two are left over in the
  // end, so going on asks first.
  enterText(attriCtrl.atkSelector.numBox, '4');
  enterText(attriCtrl.hpSelector.numBox, '14');
  enterText(attriCtrl.speedSelector.numBox, '20');
  tap('下一步');
  expect(textsOf(WinMgr.lastPopup).join()).toContain('总点数剩余2，是否不再使用');
  tap('confirm');

  // The markup in the name is deliberate: it has to stay as typed in the preview and in the
  // request, but be escaped in the rich text of the info window.
  enterText(spellCtrl.nameBox, '<b>箭');
  spellCtrl.spellTypeBox.selectedValue = WorkShopSpellType.Trigger;
  pass(0.1);
  tap('event');
  choose('行动事件', '攻击后');
  tap('condition');
  choose('失去生命值', '失去生命');
  tapLink('condition', 0);
  choose('2');
  tap('action');
  choose('角色动作', '判定', '从牌堆顶判定');
  // The first link of the judgement takes the suit, the second leads to the action that follows
  // it.
  tapLink('action', 0);
  choose('红桃');
  tapLink('action', 1);
  choose('治疗', '回复生命值', '你');
  // The follow-up was chosen without its amount, so finishing is still barred; the link tapped
  // next supplies the 3.
  expect([spellCtrl.finishBtn.interactable, spellCtrl.lackLabel.text]).toEqual([false, '技能一还缺：设定数值']);
  tapLink('followUp', 0);
  choose('3');
  expect(spellCtrl.lackLabel.text).toBe('');

  tap('预览技能');
  // Joins what was picked link by link: 2 for the life lost, hearts for the judgement, 3 for the
  // healing.
  const text = '攻击后,失去2点生命值,进行1次判定，若为红桃，你可执行以下动作：你恢复3点生命值';
  expect(spellCtrl.descLabel.text).toBe(`<b>箭:${text}`);
  tap('完成设计', 1);
  expect(sent('CReqWorkshopSaveHeroDesignData')).toMatchObject([{ is_submit: true, spell_desc: [`<b>箭|3：${text}`] }]);
  expect(WinMgr.getWin(WinMgr.HeroDesign)).toBeUndefined();
  expect(store.getDesignHeroStatu(HERO)).toBe(STATUS_SUBMITTED);

  // Empties the local spells before asking, so that what is read below can only have come from the
  // server.
  Object.assign(store.getDesignHeroData(HERO), { spells: [] });
  WebSocketMgr.instance.ReqWorkShopUserData(cmsg.CReqWorkshopUserData_DataType.HERO_DESIGN);
  pass(0.2);
  const info = openInfo();
  expect(info.startBtn.interactable).toBe(false);
  tap('preview');
  expect(textsOf(info.infoNode).join()).toContain(`&lt;b&gt;箭：</color><color=#8899c5>${text}<`);
});

test('a refused design stays in the editor, and is sent again after a pause at the earliest', () => {
  writeSpell();
  const { spellCtrl } = openEditor();
  tap('技能一');
  // The server knows of no design that was paid for. Who taps twice isn't told to wait.
  tap('完成设计', 0.1);
  // Counted from the first tap, this one comes after 0.1 seconds and gets no toast, the next after
  // 3 seconds and is told to wait 2 more. The pause is thus 5 seconds long.
  tap('完成设计', 2.9);
  tap('完成设计');
  expect(toasts().filter((toast) => toast.includes('再次保存'))).toEqual(['2秒后，可以再次保存']);
  expect(sent('CReqWorkshopSaveHeroDesignData')).toHaveLength(1);
  // The refusal took nothing away: the name is still in its box and the button can be pressed.
  expect([spellCtrl.nameBox.text, spellCtrl.finishBtn.interactable]).toEqual(['疾风', true]);
  pass(2);
  tap('完成设计');
  expect(sent('CReqWorkshopSaveHeroDesignData')).toHaveLength(2);
});

test('who loses the line in the middle of a sentence finds it in the workshop again, paid for', () => {
  // Signs in once more to get hold of the account, whose session is dropped further down.
  const account = signIn();
  enter('workshopscene');
  openInfo();
  tap('start');
  tap('confirm', 1);
  writeSpell();
  tap('技能一');
  tap('action');
  // The line breaks while the window for choosing an action is open; six seconds later the player
  // has to be in the lobby with no window left.
  account.session?.drop();
  pass(6);
  expect([stage.scene?.name, WinMgr.hasPopup]).toEqual(['lobbyscene', false]);
  enter('workshopscene');
  pass(0.5);
  openInfo();
  // No confirmation follows this time, since the design is already paid for.
  tap('start');
  tap('技能一');
  const { attriCtrl, spellCtrl } = WinMgr.getWin(WinMgr.HeroDesign)!;
  expect([attriCtrl.pointRemain, spellCtrl.nameBox.text]).toEqual([0, '疾风']);
  expect(spellCtrl.action1Item.descText.text).toContain('3');
  tap('完成设计', 1);
  expect(store.getDesignHeroStatu(HERO)).toBe(STATUS_SUBMITTED);
});

test('a hero is designed on without a further payment, and opening the editor changes nothing', () => {
  writeSpell();
  // In this state the start button leads directly to the editor, and the info window closes.
  store.updateHeroDesignStatu(HERO, STATUS_DESIGN);
  // Needs a deep copy: the editor writes its numbers back into the same design object as soon as
  // it opens, so a mere reference would be equal to itself whatever happened.
  const before = structuredClone(store.getDesignHeroData(HERO));
  openInfo();
  tap('start');
  expect([WinMgr.lastPopupName, WinMgr.getWin(WinMgr.HeroDesignInfo)]).toEqual([WinMgr.HeroDesign, undefined]);
  tap('技能一');
  expect(store.getDesignHeroData(HERO)).toEqual(before);
});

test('what follows an action is no judgement, and the note about that goes with its family', () => {
  // The last argument is the action to be followed. Being other than 0, it makes the window hold
  // back actions that take an action themselves, and that empties the family of judgements.
  WinMgr.showWin(WinMgr.AddEca, WinMgr.None, WorkShopECAType.Action, 3060219);
  pass(0.5);
  const isNoted = () => textsOf(WinMgr.lastPopup).includes(words_ch.addEca_noFollowUp);
  touch('角色动作', '判定');
  expect(isNoted()).toBe(true);
  touch('治疗');
  expect(isNoted()).toBe(false);
});

test('the type of a spell decides about its event; unknown parts can be taken out', () => {
  const spell = writeSpell();
  Object.assign(spell, { client_spell_type: WorkShopSpellType.Trigger });
  addPart(spell, WorkShopConfMgr.getEvent(10302)!, false);
  // An id that the tables don't know gives an empty text, yet the slot still holds a part, so its
  // delete button remains.
  spell.ecaData.action!.optionId = 999;
  const { spellCtrl } = openEditor();
  tap('技能一');
  expect(spellCtrl.action1Item.descText.text).toBe('');
  finger.tap(spellCtrl.action1Item.deleteNode);
  expect(spell.ecaData.action).toBeUndefined();
  expect([spellCtrl.finishBtn.interactable, spellCtrl.lackLabel.text]).toEqual([false, '技能一还缺：动作']);
  // A type without an event removes the event from the spell and hides its slot.
  spellCtrl.spellTypeBox.selectedValue = WorkShopSpellType.ActiveLimit;
  expect([spell.ecaData.event, spellCtrl.eventItem.node.active]).toEqual([undefined, false]);
});

test('all that two spells lack has room beside the buttons', () => {
  // The longest lists that the tables allow.
  for (const spell of [0, 1].map((index) => store.getDesignHeroSpell(HERO, index))) {
    spell.client_spell_type = WorkShopSpellType.Trigger;
    addPart(spell, WorkShopConfMgr.getCondition(20102)!, false);
    addPart(spell, WorkShopConfMgr.getAction(3060117)!, false);
    addPart(spell, WorkShopConfMgr.getAction(3060324)!, true);
  }
  store.getDesignHeroData(HERO).hero_base_data.atk = 0;
  const { spellCtrl } = openEditor();
  tap('技能二');
  tap('confirm');
  expect(spellCtrl.lackLabel.lineCount).toBe(3);
  // The right edge of the label must end before the left edge of the nearest button.
  const { x, width } = spellCtrl.lackLabel.node.worldBox();
  expect(x + width).toBeLessThan(nodeNamed('上一步').worldBox().x);
});
