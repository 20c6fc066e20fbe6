import { type Row, sheet } from './sheet.ts';

/** Which cards a spell may choose. This table's sheets are maps from the spell's id to its row. */
export const CardFilter = sheet({
  name: 't?',
  targetCntMin: 'n?',
  targetCntMax: 'n?',
  categoryType: 'n?',
  cardTypes: 'n[]',
  suits: 'n[]',
  targetZones: 'n[]',
  isCombo: '1?',
});
export type CardFilter = Row<typeof CardFilter>;

/** Which roles a spell may choose. */
export const RoleFilter = sheet({
  name: 't?',
  targetCntMin: 'n?',
  targetCntMax: 'n?',
  cannotSelf: '1?',
  targetSide: 'n?',
  requestRoleCard: [{ zoneType: 'n', cardNum: 'n', isPub: 'f?', cardType: 'n?' }],
  selfFirst: '1?',
  minStrength: 'n?',
  minIntellect: 'n?',
  minSpeed: 'n?',
  invisibleBuffIds: 'n[]',
  buffIds: 'n[]',
  heroIds: 'n[]',
  heroTag: 'n?',
  targetIshurt: '1?',
});
export type RoleFilter = Row<typeof RoleFilter>;
