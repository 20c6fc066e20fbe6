/** How a common button looks. */
export type ButtonStyle = {
  normal: string;
  disabled?: string;
  /** Grey when disabled. */
  grayScale: boolean;
  enableLabel: boolean;
  labelColor: number;
  fontSize: number;
  isUnderline?: boolean;
  isBold?: boolean;
  labelOffsetX?: number;
  labelOffsetY?: number;
};

const button = (normal: string, labelColor: number): ButtonStyle => ({
  normal,
  grayScale: true,
  enableLabel: true,
  labelColor,
  fontSize: 24,
  labelOffsetY: 0,
});

const WHITE = 0xffffff;
const BROWN = 0xe3dbbd;

/**
 * The colours that screens share: numbers for nodes, texts for markup. Those that end in a number belong to a family;
 * `styleOf` finds them.
 */
export const GameStyles = {
  color_white: 0xdaf4ff,
  color_white_pure: WHITE,
  color_title: 0xece7d7,
  color_title_stroke: 0x1e1e1e,
  color_yellow: 0xffd88c,
  color_green: 0x71ffb4,
  color_brown: BROWN,
  color_mask: 0x323232,
  color_blue: 0xb1d9ff,
  color_blue2: 0x506378,
  color_blue3: 0x83b3ff,
  color_red: 0xff0000,
  color_label_normal: 0x8694b6,
  color_spiritspell_active: 0xffe9c0,
  dailyScoreQuestLabelColor: 0x828ea4,
  disableColor: 0x646464,
  text_red: 0xff6b6b,
  text_green: 0x47ff7f,
  text_gray: 0xebebeb,

  hex_text_red: '#FF6B6B',
  hex_text_green: '#47ff7f',
  hex_text_gray: '#506378',
  hex_text_gray2: '#cccccc',
  hex_text_gray3: '#9BAFCB',
  hex_text_gray4: '#838D97',
  hex_text_white: '#ffffff',
  hex_text_yellow: '#FEE4BE',
  hex_text_brown: '#E3DBBD',
  hex_text_blue_l: '#A2AFC8',
  /** The player's own name. */
  hex_text_nicknameself: '#FFCB5B',

  // By quality of an item
  color_itemquality_1: 0xc6d3ee,
  color_itemquality_2: 0x31c7ff,
  color_itemquality_3: 0xed7efe,
  color_itemquality_4: 0xffce57,
  color_itemquality_card: 0x52d08e,
  color_itemquality_hero: WHITE,
  colorstr_itemquality_1: 'c6d3ee',
  colorstr_itemquality_2: '31c7ff',
  colorstr_itemquality_3: 'ed7efe',
  colorstr_itemquality_4: 'ffce57',

  // By quality of a hero or card
  colorstr_heroquality_1: '#52d08e',
  colorstr_heroquality_2: '#31c7ff',
  colorstr_heroquality_3: '#ed7efe',
  colorstr_heroquality_4: '#ffce57',
  colorstr_heroquality_5: '#ffffff',

  // By gender
  color_gender_0: WHITE,
  color_gender_1: 0x49a7ff,
  color_gender_2: 0xff53ac,
  hex_text_gender_0: '#FFFFFF',
  hex_text_gender_1: '#49a7ff',
  hex_text_gender_2: '#ff53ac',

  // By what a friend is doing
  hex_user_statu_0: '#c9c9c9',
  hex_user_statu_1: '#52e68d',
  hex_user_statu_2: '#ffd06c',
  hex_user_statu_3: '#ff5a75',
  hex_user_statu_4: '#ff5a75',
  hex_user_statu_5: '#ff5a75',

  // By chat channel
  hex_channel_0: '#ff9aed',
  hex_channel_1: '#97fef8',
  hex_channel_2: '#64ff9b',
  hex_channel_3: '#fff4ce',
  hex_channel_4: '#79c5ff',
  hex_channel_5: '#FFCB5B',
  hex_channel_6: '#ffde84',

  // By rarity of a spirit
  color_spirit_0: '8899c5',
  color_spirit_1: '64eb8e',
  color_spirit_2: '6cc8ff',
  color_spirit_3: 'ca78fe',
  color_spirit_4: 'ffdd8a',

  // By land of the adventure
  color_pve_land1: 'ff597c',
  color_pve_land2: '59abff',
  color_pve_land3: '46d6a5',
  color_pve_land4: 'ffdd74',

  // By buff that shields
  color_sheild_26: 0x8e6a4b,
  color_sheild_36: 0x4463b2,

  btn_blue1: button('base/baseui/btn_01', WHITE),
  btn_blue2: button('base/baseui/btn_07', WHITE),
  btn_yellow1: button('base/baseui/btn_02', WHITE),
  btn_yellow5: button('base/baseui/btn_05', BROWN),
} as const;

type ColorFamily = 'color_itemquality_' | 'color_gender_' | 'color_sheild_';
type TextFamily =
  | 'colorstr_itemquality_'
  | 'colorstr_heroquality_'
  | 'hex_text_gender_'
  | 'hex_user_statu_'
  | 'hex_channel_'
  | 'color_spirit_'
  | 'color_pve_land';

/** The colour of a family for a quality, gender, channel or the like; none if it has none for this number. */
export function styleOf(family: ColorFamily, number: number): number | undefined;
export function styleOf(family: TextFamily, number: number): string | undefined;
export function styleOf(family: string, number: number) {
  return (GameStyles as Record<string, unknown>)[family + number];
}
