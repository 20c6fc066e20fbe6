/*
 * Holds the illustrated explanations of several game modes, the treasury and the workshop. Each
 * has a title and three rows pairing an icon with a sentence, which rules turns into a picture.
 * Longer explanations are split in two under the same title.
 */
import { rules } from '../draw/words.ts';

export const teamRules = rules('规则说明', [
  ['three-friends', '队友共同进退，濒死时可以出手相救'],
  ['crossed-swords', '轮到己方时发起进攻，连击消耗更多手牌'],
  ['trophy', '击败敌方全部神灵获胜；满三十回合则比总生命值'],
]);
export const bossRules = rules('规则说明', [
  ['cowled', '神灵暗置登场，明置后才会公开势力、技能生效'],
  ['daemon-skull', '首领血量无限，进攻成功可获得其1张构筑卡'],
  ['trophy', '击败其他全部势力获胜；满三十回合则比总生命值'],
]);
/**
 * The second page after bossRules, chosen when the page number is 1.
 */
export const moreBossRules = rules('规则说明', [
  ['hourglass', '回合开始时或出牌阶段，都可以选择明置'],
  ['spark-spirit', '暗置时可以预先准备触发技能，到时即可发动'],
  ['tentacles-skull', '同势力的神灵是队友，首领与所有玩家为敌'],
]);
export const godRules = rules('身份战', [
  ['duality-mask', '每位玩家获得一个身份，只有神王和魔王公开'],
  ['crown', '神魔两阵营：击败其他阵营获胜；满三十回合则比总生命值'],
  ['cowled', '遗忘者：继承王的身份，或击败其他所有人获胜'],
]);
/**
 * The second page after godRules.
 */
export const moreGodRules = rules('身份战', [
  ['throne-king', '神王和魔王先选神灵，并各有一个身份技能'],
  ['imperial-crown', '王战败后，遗忘者可以继承他的身份'],
  ['enrage', '战败之王的守卫公开身份，展开复仇'],
]);
export const treasuryRules = rules('宝库说明', [
  ['templar-shield', '派遣英灵守卫宝库，随时间积累宝物'],
  ['hourglass', '守卫的时间越长，收获越多'],
  ['open-treasure-chest', '收获达到上限前记得领取'],
]);
export const workshopRules = rules('工坊说明', [
  ['anvil', '分配点数，设计属于你的神灵'],
  ['magnifying-glass', '试玩并评价其他玩家的作品'],
  ['trophy', '得分最高的设计将成为真正的神灵'],
]);
