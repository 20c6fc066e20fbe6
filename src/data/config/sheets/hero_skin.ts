import { type Row, sheet } from './sheet.ts';

export const HeroSkinConf = sheet({
  Id: 'key',
  Name: 't',
  Quality: 'n',
  HeroId: 'n',
  Story: 't?',
  StoryTitle: 't?',
  hasDubbing: '1?',
  offsetX: 'n?',
  defaultFaceDirect: 'n?',
  ComposeReqItem: 'pack[]',
  HowToGet: 't?',
  IsNewOnline: '1?',
});
export type HeroSkinConf = Row<typeof HeroSkinConf>;

/** Voice lines, by voice key. */
export const Dubbing = sheet({ Id: 'n', Name: 'textKey', line: 't', type: 'n', isExist: '1?' });
export type Dubbing = Row<typeof Dubbing>;

/** The skins with animations of their own, and which. */
export const HeroSkinAnimate = sheet({ SkinId: 'key', born: '1?', atk: '1?', hurt: '1?', spellIds: 'n[]' });
export type HeroSkinAnimate = Row<typeof HeroSkinAnimate>;

/** The books that list skins to collect. */
export const HeroSkinCollectionConf = sheet({
  Id: 'key',
  Name: 't',
  page: 'n',
  pos: 'n[]',
  SkinIds: 'n[]',
  QuestIds: 'n[]',
});
export type HeroSkinCollectionConf = Row<typeof HeroSkinCollectionConf>;
