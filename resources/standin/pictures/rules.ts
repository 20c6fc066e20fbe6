import { rules } from '../draw/words.ts';

export const teamRules = rules('规则说明', [
  ['three-friends', '队友共同进退，可以互相支援手牌'],
  ['crossed-swords', '轮到己方时发起进攻，连击消耗更多手牌'],
  ['trophy', '击败敌方全部神灵即可获胜'],
]);
export const bossRules = rules('首领挑战', [
  ['daemon-skull', '首领血量更高，并拥有独特的技能'],
  ['three-friends', '与队友配合，轮流承受首领的攻击'],
  ['locked-chest', '击败首领后获得丰厚奖励'],
]);
export const godRules = rules('诸神争霸', [
  ['duality-mask', '每位玩家暗中获得一个身份'],
  ['crown', '神阵营保护神王，魔阵营击败神王'],
  ['cowled', '遗忘者独自战斗，直到最后一人'],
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
