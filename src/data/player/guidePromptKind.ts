/** The kinds of hints in battles. Each is a chain of prompts: kind × 10000 + 1, + 2 and so on. */
export enum GuidePromptKind {
  GP_2V2 = 1,
  GP_BATTLEBOSS = 2,
  GP_2V2_enemy = 3,
  GP_2V2_friend = 4,
  GP_BATTLEBOSS_BOSS = 5,
  GP_BATTLEBOSS_FACEDOWN_SELF = 6,
  GP_BATTLEBOSS_ENEMY = 7,
  GP_BATTLEBOSS_FRIEND = 8,
  GP_BATTLEBOSS_FACEDOWN_OTHER = 9,
  GP_BUFF = 10,
  GP_SELECTHERO_1V1 = 11,
}
