import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

const ITEM_COLOR = 'e0bf84';
const VALUE_COLOR = '47e8a2';

const texts: Partial<Record<string, string>> = words_ch;

export const vipNameOf = (level: number): string => texts[`vip${level}`] ?? '';

/** A thing that a level brings; a touch on its name shows it, if there is something to see. */
function itemLine(id: number, name: string): string {
  if (!ItemDataMgr.itemIsPreview(id)) return `<color=#${ITEM_COLOR}>${name}</color>`;
  return `<color=#${ITEM_COLOR} click="previewReward" param="${id}"><u>${name}</u></color>`;
}

/** What a VIP level adds to those below it, a line each, in rich text. */
export function privilegesOf(level: number): string[] {
  const { vipData } = UserDataMgr;
  const ornaments = [
    vipData.getUserTipsBgByVipLevel(level, false),
    vipData.getLoginCardItemInfo(level, false),
    vipData.getPostCardItemInfo(level, false),
  ].flatMap((ornament) => ornament ?? []);
  const items = vipData.getVIPActiveReward(level).flatMap(({ Id }) => ItemDataMgr.getItemDataById(Id) ?? []);
  const added = Object.entries(vipData.vipConfigData[level - 1] ?? {}).flatMap(([column, value]) => {
    const text = texts[`vip_${column}`];
    return text && value && typeof value === 'number' ? StringUtils.Format(text, VALUE_COLOR, value) : [];
  });
  return [
    ...ornaments.map(({ id, name }) => itemLine(id, name)),
    ...items.map(({ Id, Name }) => itemLine(Id, Name)),
    ...added,
  ];
}
