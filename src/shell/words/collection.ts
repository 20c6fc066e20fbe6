/** The collection: what stands fixed in its windows. */
export const collection = {
  book_new: '查看新获得',
  book_owned: '已拥有',
  book_notOwned: '未拥有',

  refine_note: '洗炼属性在冒险模式中生效',
  refine_autoSave: '自动保存',
  refine_cancelHint: '点击放弃本次洗练结果',
  refine_notEnough: '材料不足',
  refine_finished: '全部属性已达上限',
  exclusive_notOwned: '拥有该神灵后可获得专属构筑',
  hero_look: '立绘',
  hero_animate: '动画',
};
