/*
 * Builds the guild shop page from the common GoodShop, adding a foot with the refresh time and two
 * buttons. Buying, previewing and refreshing are all calls on the one GuildShopView.
 */
import { call, Label, ref } from '#engine';
import { colors, FillsParent, GoodShop, goodShopRefs, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { GuildShopView } from '#src/windows/guild/shop/guildShopView.ts';

const BUTTON = { width: 198, height: 50 };

export default () => {
  const view = ref(GuildShopView);
  const parts = { ...goodShopRefs(), nextRefreshLabel: ref(Label), refreshBtn: ref(CommonBtn) };
  // With a width of 198 the buttons at -106 and 106 leave 14 between them. They reach down to -24
  // - 25 = -49, within the foot's half height of 52. The preview button has no ref, so the view
  // gets a handle on the refresh button alone.
  const foot = (
    <>
      <Text ref={parts.nextRefreshLabel} y={20} size={22} color={colors.soft} />
      <SmallButton
        name="preview"
        x={-106}
        y={-24}
        {...BUTTON}
        label={words_ch.l_guildshoppreview}
        onClick={call(view, 'gotoPreviewWin')}
      />
      <SmallButton
        ref={parts.refreshBtn}
        name="refresh"
        x={106}
        y={-24}
        {...BUTTON}
        label={words_ch.btl_refresh}
        onClick={call(view, 'clickrefresh')}
      />
    </>
  );
  return (
    <node name="guildShopView">
      <FillsParent />
      <GuildShopView ref={view} {...parts} />
      <GoodShop parts={parts} onBuy={call(view, 'clickBuy')} gap={28} foot={{ height: 104, children: foot }} />
    </node>
  );
};
