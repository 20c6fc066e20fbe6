/*
 * Lays out heroes of a pretend battle and lets each effect be played by a click. The page first
 * prepares BattleMgr with a layer and an animation manager, then seats two heroes, a user and a
 * target, and after them one hero for each state on show. The effects run between the first two,
 * and some change their data, so a later click starts from what an earlier one left. The order
 * matters because seat numbers the roles by how many there already are.
 */
import { instantiate, Node } from '#engine';
import { Backdrop, colors, Press, Text } from '#kit';
import { gameconf, logicmsg } from '#proto';
import { GameAnimateMgr } from '#src/battle/effects/gameAnimateMgr.ts';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { RoleData } from '#src/battle/model/roleData.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { SpellAnimateType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import HeroCard from '../../resources/prefabs/game/hero.tsx';

const { DTPhysical, DTSpell } = gameconf.DamageType;
const { UPDATE, REMOVE } = logicmsg.CNotifyRoleBuffEffect_UpdateType;
const ORIGIN = { x: 0, y: 0 };

function seat(parent: Node, x: number, y: number): RoleData {
  // Ids count on from the roles present: with none there the first seat gets 1, the next 2. Seats
  // are therefore told apart by the order of the calls.
  const id = BattleMgr.roles.length + 1;
  const role = RoleData.create({ id, user_id: id, seat: id });
  BattleMgr.roleIds.push(id);
  BattleMgr.roleMap.set(id, role);
  const node = instantiate(<HeroCard x={x} y={y} />);
  parent.addChild(node);
  const card = node.component(HeroCardComp)!;
  card.enableTips = true;
  // Tied to its card before the values below are set, so that whatever follows from them can find
  // the card.
  role.heroCard = card;
  role.hero_id = id;
  // The remainder varies the main attribute from seat to seat: id 1 gives 1, id 2 gives 2 and id 3
  // gives 0.
  Object.assign(role, { strength: 3, speed: 12, intellect: 5, mainStat: id % 3, game_borderid: 0 });
  role.updatePubCount(id + 3);
  role.updateBuildCount(2);
  return role;
}

/**
 * A stack of 0 takes the buff away, any other sets it. The stack is used as the duration too, so a
 * stack of 12 also lasts 12.
 */
const giveBuff = (role: RoleData, buff_id: number, stack: number, wait_turn = 0) =>
  role.updateBuff(
    logicmsg.CNotifyRoleBuffEffect.create({
      ...{ id: buff_id, buff_id, role_id: role.id, type: stack ? UPDATE : REMOVE },
      ...{ stack, duration: stack, wait_turn },
    }),
  );

function showStates(parent: Node) {
  // Only buffs that have an icon and are not hidden, as the others would leave gaps in the row.
  const buffs = JsonUtil.rows('spell', 'Buff').filter(({ Id, IconId }) => IconId && !SpellDataMgr.buffIsHidden(Id));
  const states: Record<string, (role: RoleData, card: HeroCardComp) => unknown> = {
    'buffs, shields': (role) => {
      // Up to thirteen buffs with stacks from 1 to 9, then from 1 again: i = 8 gives 9 and i = 9
      // gives 1. Only the sixth has a turn to wait.
      for (const [i, { Id }] of buffs.slice(4, 17).entries()) giveBuff(role, Id, (i % 9) + 1, i === 5 ? 1 : 0);
      giveBuff(role, SpellMaps.BUFF_SHIELPHYCS, 12);
      giveBuff(role, SpellMaps.BUFF_SHIELDALL, 3);
    },
    acting: (_, card) => Object.assign(card, { isActioning: true, comboCount: 3 }),
    selected: (role) => Object.assign(role, { selected: true }),
    'dimmed, away': (role) => Object.assign(role, { activate: false, playerState: 2 }),
    dying: (role) => Object.assign(role, { hp: -2, dying: true }),
    // Put off by half a second, so the card is first there alive and then dies.
    dead: (role, card) => card.scheduleOnce(() => Object.assign(role, { hp: 0, isDead: true }), 0.5),
  };
  for (const [i, [name, show]] of Object.entries(states).entries()) {
    // Six states, 236 apart, from x = -490 to 236 * 5 - 490 = 690.
    const x = 236 * i - 490;
    const role = seat(parent, x, 295);
    show(role, role.heroCard!);
    parent.addChild(instantiate(<Text x={x} y={138} text={name} color={colors.soft} />));
  }
}

function effectsOf(effects: GameAnimateMgr, user: RoleData, target: RoleData): Record<string, () => unknown> {
  const [from, to] = [user.heroCardNode!, target.heroCardNode!];
  // The places are measured once, here, so both heroes have to stand in the page before this is
  // called.
  const [start, end, targets] = [from.toWorld(ORIGIN), to.toWorld(ORIGIN), [target.id]];
  // The enum is read backwards, from number to name, to label the buttons. These come first in the
  // result, so an entry below with the same name would replace one.
  const projectiles = [1, 2, 3, 4, 5, 6].map((type) => [
    SpellAnimateType[type],
    () => effects.playBallistic(type, start, end),
  ]);
  const templates = [14, 15, 16, 17, 27, 28, 29, 35, 36, 37, 38, 40, 44, 45, 46, 49, 51, 134];
  const cards = templates.map((id) => [`card ${id}`, () => effects.playUseCard(id, from, targets, ORIGIN)]);
  return {
    ...Object.fromEntries(projectiles),
    slash: () => effects.playHurt(to, -3, DTPhysical),
    heavy: () => effects.playHurt(to, -12, DTPhysical),
    magic: () => effects.playHurt(to, -4, DTSpell),
    heal: () => effects.playHpAdd(to, 2),
    drain: () => effects.playHpAdd(from, 3, SpellMaps.LINGHUNJIQU),
    // Adds up over clicks: strength goes 3, 4, 5 while speed goes 12, 11, 10.
    attributes: () => Object.assign(user, { strength: user.strength + 1, speed: user.speed - 1 }),
    spell: () => effects.playSpell(from, user.spells[0]),
    'build card': () => effects.playBuildCard(to, gameconf.CardType.CTWeapon, '霹雳权杖'),
    spirit: () => effects.playSpiritSpell(from),
    equipment: () => effects.playEquipSpell(ORIGIN, 3, 100015, false),
    awakening: () => effects.playAttributeConver({ x: -200, y: -100, width: 140, height: 54 }),
    entry: () => effects.playBorn(from),
    boss: () => effects.playBossBorn(10001),
    // The figure is started from the callback of the first effect, so the two play one after the
    // other.
    revenge: () => effects.playRevenge(1, () => effects.playRevengeFigure(1, target.heroCard?.forceSp.node, target.id)),
    figure: () => effects.playFigureChanged(to),
    // Switches the shield: a target without it gets a stack of 2, and one that has it gets 0,
    // which giveBuff turns into a removal.
    shield: () => giveBuff(target, SpellMaps.BUFF_SHIELPHYCS, target.hasBuff(SpellMaps.BUFF_SHIELPHYCS) ? 0 : 2),
    'face down': () => Object.assign(target, { isFaceDown: !target.isFaceDown }),
    death: () => Object.assign(target, { isDead: !target.isDead }),
    ...Object.fromEntries(cards),
    'strike 14': () => effects.useSheriGongSpell(from, targets),
    'strike 16': () => effects.useYongHengZhiQiang(from, 16, targets),
    'strike 17': () => effects.useQieQuZhiRen(from, 17, targets),
    'strike 27': () => effects.useEquipSpellSpine(from, 27),
    'strike 28': () => effects.usePanduolaMohe(from, targets),
    'strike 35': () => effects.useEffectedSpellSpine(to, 35),
    'take off': () => {
      // Goes through all templates, whether or not their cards were played before, so one click is
      // enough after any series.
      for (const id of templates) effects.handleWeaponEquip(from, id, true);
      effects.removeCardAnimate(40, to);
    },
  };
}

/** A hero's card in its states, and a button for each effect of a battle. */
export function open(parent: Node) {
  parent.addChild(instantiate(<Backdrop picture="popup/bg/bg" dim={0.3} />));
  // The hint at a first buff would dim the page.
  LocalDataMgr.setStrogeValueByKey(LocalDataMgr.GuidePrompt_Buff, 1);
  // The own role is 1, which is the id of the first seat, the user. Seating anyone earlier would
  // make that hero the own one.
  BattleMgr.init().selfRoleId = 1;
  const layer = new Node('cardMove');
  BattleMgr.cardMoveNode = layer;
  BattleMgr.animateMgr = new GameAnimateMgr(layer);
  const [user, target] = [seat(parent, -480, -70), seat(parent, 480, -70)];
  showStates(parent);

  for (const [i, [name, play]] of Object.entries(effectsOf(BattleMgr.animateMgr, user, target)).entries()) {
    // Thirteen buttons to a row: i = 14 is the second in the second row, at x = 120 - 720 = -600
    // and y = -268 - 50 = -318.
    const place = { x: 120 * (i % 13) - 720, y: -268 - 50 * Math.floor(i / 13) };
    const button = instantiate(
      <Press name={name} {...place} width={114} height={44} picture="base/baseui/btn_anniu_xiao">
        <Text text={name} size={17} />
      </Press>,
    );
    button.on('click', play);
    parent.addChild(button);
  }
  // Added last, so that the effects lie above the cards and buttons.
  parent.addChild(layer);
}
