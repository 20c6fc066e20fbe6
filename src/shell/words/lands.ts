/** The campaign's lands, its maps and the zones on which a run is played. */
export const lands = {
  land_spell_self: '该区域神灵获得的加成',
  land_spell_hero: '该区域获得加成的神灵',
  land_rank_progress: '进度',
  land_no_rank: '暂无排行',
  map_story: '背景介绍',
  map_monsters: '敌方情报',
  map_rewards: '通关奖励',
  map_features: '地区特性',
  mapinfo_title: '地图信息',
  mapinfo_name: '地名',
  mapinfo_monsters: '怪物信息',
  mapinfo_places: '资源点',
  mapinfo_giveup: '放弃战争',
  spirit_choose: '选择英灵',
  item_use_prompt: '请选择一个神灵',
};
