export const FORCES = ['希腊', '北欧', '华夏', '埃及'];

/** Names until the game's tables are there: skins 1 to 24, six of each force. */
const NAMES = [
  ...['天父', '海皇', '蛇发', '智慧', '九首', '战盔'],
  ...['雷神', '渡鸦', '海王', '冰狼', '龙舟', '战斧'],
  ...['青龙', '灵狐', '石猴', '白虎', '鸿鹄', '莲华'],
  ...['冥狼', '日祭', '天鹰', '狮身', '圣甲', '猫神'],
];

export const sampleHeroes = NAMES.map((title, i) => ({
  skin: i + 1,
  title,
  force: FORCES[Math.floor(i / 6)],
  isOwned: i % 4 !== 3,
  strength: 1 + (i % 3),
  speed: 1 + (i % 2),
  intellect: 3 - (i % 3),
}));
