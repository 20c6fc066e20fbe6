/** The campaign's lands, its maps and the zones on which a run is played. */
export const lands = {
  land_title: '外神驱逐',
  land_goto: '前往',
  land_spell_self: '该区域神灵获得的加成',
  land_spell_hero: '该区域获得加成的神灵',
  land_rank_place: '排名',
  land_rank_name: '名称',
  land_rank_progress: '进度',
  land_no_rank: '暂无排行',
  map_story: '背景介绍',
  map_monsters: '敌方情报',
  map_rewards: '通关奖励',
  map_features: '地区特性',
};
