import { expect, test } from 'vitest';
import { examplesOf } from './families.ts';
import { skeletons, standIn } from './index.ts';

/** Clips that the game waits for or repeats, with their seconds, by paths below "resruntime/animate". */
const CLIPS = `
UI/click_spine/click: animation 0.4
UI/ydts/ydts battle/card_prompt/card_prompt: animation 1.2
UI/login_enter/login_enter: loop 3, animation 1.2
UI/main_tiantiduijue/ladder_duels: animation 0.6, idle 3, hover 1.2, click 0.18, lock 0.5
UI/adventure/baoku: enter 0.8, animation 4, hover 1.5, lock 3
UI/functionOpen/jsxgn/jsxgn: animation 1
UI/functionOpen/jsxgn_bao/jsxgn_bao: animation 0.8, animation2 0.8
UI/levelup/levelup: animation 1, loop 2, animation2 1, loop2 2
UI/gameresult/3/gameresult3: animation 1.2
UI/huiheguangxiao/huihe/huihe: 12jieduan 2, 3jieduan 2
UI/huiheguangxiao/huihexingxing/huihexingxing: huihexingxing 2
UI/xitongbobao/laba/laba: animation 1.5
UI/VIPbg/effect_vipbg2: animation 1.6, loop 2
UI/vip_namecard/vip_namecard_2 UI/vip_personalbg/effect_vip_bg UI/vip_title/90008 battle/kapaikuang/100139: animation 3
UI/vip/vip12: enter 0.6, loop 2, exit 0.5
UI/newGet/shanguang4_1: animation 0.8
UI/newGet/shanguang1_2: animation 0.8, loop 3
card/14/14: animation 4
UI/gouzhutujian/xiyoutujian/xytj UI/gouzhuzhaomu/shishipz/sspz: animation 2.4
UI/gouzhuzhaomu/ssrpz/cxypz UI/shenlingzhaomu/cxypz/cxypz: biankuang 2.4
UI/gouzhuzhaomu/ssrkabei/ssrkabei UI/shenlingzhaomu/ptkb/ptkb: animation 1.6
UI/shenlingzhaomu/slzm/slzm UI/gouzhuzhaomu/gzzm/gzzm: daiji 4, loop 4, guochang 1.6
UI/shenlingzhaomu/jgdh/jgdh: jieguo 1.5
UI/shenlingzhaomu/fanka/fanka UI/gouzhuzhaomu/gouzhufanka/gouzhufanka: fanka 0.9
UI/shenlingzhaomu/cxycx/cxycx UI/gouzhuzhaomu/ssrcx/ssrcx: chaoxiyou 1.2
UI/zhyl/zhyl: animation 0.8, loop 4
UI/zhyl/csyl UI/zhyl_zi/zhyl_zi: animation 0.8
UI/ladder/ladder_ring/ladder_ring UI/arenaupgradwin/jjc_cup_shine: animation 0.8, loop 6
UI/ladder/duanwei/duanwei6: exit 0.5, enter 0.8, loop 3
UI/matchReady/pipei_line UI/matchReady/matchingNode/ring_loop: animation 4
UI/matchReady/readyNode/ring_pipei: animation 0.6, loop 4
UI/shoucangce_bg/shoucangce_bg UI/shoucangce_bg/shoucangce_star1: animation 1, loop 6, exit 0.5
UI/heroCollection/heroCollection_4: loop 3, lock 3, hover 1.2, click 0.5
UI/pifushoucangce/pifushoucangce: loop 3
UI/wsqz/LandId_4/skeleton: animation 3
wsqz/wsqz_explorer/wsqz_explorer: animation 1.5
UI/guild/guild: animation 1, loop 3
UI/guildSign/guildSign: idle 3, effected 1
UI/shouchong/shouchong: animation 4
UI/shouchong/lingqu: weilingqu 2, kelingqu 2, yilingqu 2
UI/daily_reward/daily_reward UI/actSeven/dlfl/kelingqu: animation 2
UI/xilian/xilian: animation 1
UI/ttrw/ttrw UI/ylcs/ylcs: animation 0.6
UI/ylsj/xgx: animation 0.3
UI/ylsj/sjgx: animation 0.5
battle/hero/102/start: animation 1.4
battle/hero/102/attack: animation 0.8
battle/hero/102/hurt: animation 0.5
battle/hero/102/spell_200024: animation 1.2
battle/hero_born/hero_born: animation 0.8
battle/boss/10000: animation 2
battle/select/selected: animation 1.6, animation2 1.6
battle/skill_ready/skill_ready: animation 1.2, animation2 1.2
battle/combo/xhgx: animation 1.2, animation2 1.2, animation3 1.2
battle/shield_total/shield_total: born 0.4, idle 2, hit 0.4, die 0.5
battle/magic_hit/magic_hit: animation 0.5
battle/slash/slash: animation 0.4
battle/broken/broken: animation 1
battle/sxjx/sxjx: animation 0.8
battle/herospirit_spell/herospirit_spell: animation 1.5
battle/skill_common/skill_common: animation 1.5, animation2 1.5, animation3 1.5, animation4 1.5
battle/buildcard_common/card_8/card_8: animation 1.5
battle/card_generate/card_generate: success 1, fail 1
battle/revenge/revengeanimation_4/revengeanimation_4: animation 1.5
battle/revenge/revengeeffect_1/revengeeffect_1: animation 2
battle/revenge/shenfenzhuanhuan/shenfenzhuanhuan: animation 1
battle/card/card_14/card_14: animation 0.6
battle/card/card_51/card_51: animation 1.2
battle/card/card_38/card_38big: animation 0.7
battle/card/card_38/card_38small: animation 0.5
battle/card/card_40/card_40: animation 2
battle/card/card_44/card_44: self 0.3, target 0.3, targetCard 0.5
battle/card/card_15/card_15_equiped battle/card/card_14/card_14_2: equiped 0.8, equiped1 0.6, equiped2 2, effected 0.6
`;

/**
 * Asks through standIn, so the patterns, their order and the short form for folders that repeat
 * their name are tested along with the clips. The result is undefined if nothing stands for the
 * path.
 */
const clipsOf = (path: string) => standIn('skeleton', `resruntime/animate/${path}`)?.data.clips;

test('every figure has its clips, as long as the game reckons with', () => {
  // The trim takes off the line breaks at both ends of the table. An empty line would have no part
  // after the colon, and splitting that would throw.
  const wrong = CLIPS.trim()
    .split('\n')
    .flatMap((line) => {
      // A line holds paths parted by spaces, then a colon, then clips parted by a comma and a
      // space. "UI/zhyl/csyl UI/zhyl_zi/zhyl_zi: animation 0.8" thus stands for two checks.
      const [paths, expected] = line.split(': ');
      // Each path is held against all clips of its line. Seconds must be equal without tolerance,
      // and a missing clip is reported as undefined. Clips that a figure has beyond those in the
      // table are not noticed.
      return paths.split(' ').flatMap((path) =>
        expected
          .split(', ')
          .map((clip) => clip.split(' '))
          .filter(([name, seconds]) => clipsOf(path)?.[name]?.seconds !== Number(seconds))
          .map(([name]) => `${path} ${name}: ${clipsOf(path)?.[name]?.seconds}`),
      );
    });
  expect(wrong).toEqual([]);
  // These must stay empty. It makes no difference here whether no pattern fits or a family fits
  // and its maker returns undefined.
  for (const path of ['UI/gameresult/4/gameresult4', 'UI/vip/vip0', 'battle/hero/102/dead', 'UI/nothing/nothing']) {
    expect(clipsOf(path)).toBeUndefined();
  }
});

test('no figure of a battle holds up the messages of the server for more than 3 seconds', () => {
  // Lists in braces are tried in full, but an id only as 1, 14 and 801, so a length that depends
  // on other ids is not covered. A path without a figure counts as a clip of 99 seconds and fails
  // the test instead of slipping through. Exactly 3 seconds still pass. What remains are pairs of
  // clip name and clip, without the path.
  const slow = Object.keys(skeletons)
    .filter((pattern) => pattern.startsWith('resruntime/animate/battle'))
    .flatMap(examplesOf)
    .flatMap((path) => Object.entries(standIn('skeleton', path)?.data.clips ?? { 'no clips': { seconds: 99 } }))
    .filter(([, { seconds }]) => seconds > 3);
  expect(slow).toEqual([]);
});
