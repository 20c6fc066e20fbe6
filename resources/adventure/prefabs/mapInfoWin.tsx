/*
 * Builds the window with two pages behind side tabs, one listing the zones and one listing the
 * items with details of the chosen one. MapInfoWin gets both pages, their lists and the tab group
 * through refs, and the item page starts hidden. The button for giving up belongs to neither page,
 * so it stays in place when the pages change.
 */
import { call, Node, ref, Widget } from '#engine';
import { colors, FillsParent, FullWindow, ItemDetails, PlainButton, ScrollList, SideTabs, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ItemInfoComp } from '#src/ui/items/itemInfoComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { MapInfoWin } from '#src/windows/adventure/bag/mapInfoWin.ts';
import { COLUMNS, ROW } from './mapInfoItem.tsx';

/**
 * The objects are spread onto Text, so their keys have to be names of its props.
 */
const HEADS = [
  { x: COLUMNS.name, text: words_ch.mapinfo_name },
  { x: COLUMNS.monsters, text: words_ch.mapinfo_monsters },
  { x: COLUMNS.places, text: words_ch.mapinfo_places },
  { x: COLUMNS.progress, text: words_ch.land_rank_progress },
];

export default () => {
  const win = ref(MapInfoWin);
  const parts = {
    tabGroup: ref(TabGroup),
    mapNode: ref(Node),
    itemNode: ref(Node),
    zoneListCtrl: ref(ListViewCtrl),
    itemListCtrl: ref(ListViewCtrl),
    itemInfo: ref(ItemInfoComp),
  };
  const tabs = <SideTabs ref={parts.tabGroup} />;
  // The zone list is 24 wider than a row and shifted right by 12, so its left edge stays at -625,
  // where the row of heads begins. Without the shift the heads would stand 12 off their columns.
  // Both lists end 110 above the bottom because the button there reaches up to 24 + 66 = 90.
  return (
    <FullWindow name="mapInfoWin" title={words_ch.mapinfo_title} onBack={call(win, 'onClose')} tabs={tabs}>
      <MapInfoWin ref={win} {...parts} />
      <node ref={parts.mapNode} name="zones" width={1330} height={786}>
        <FillsParent />
        <node width={ROW.width} height={40}>
          <Widget top={22} />
          {HEADS.map((head) => (
            <Text {...head} size={22} color={colors.quiet} />
          ))}
        </node>
        <ScrollList ref={parts.zoneListCtrl} width={ROW.width + 24} list={{ column: 1, spacingy: 12 }}>
          <Widget centerX={12} top={70} bottom={110} />
        </ScrollList>
      </node>
      <node ref={parts.itemNode} name="items" active={false} width={1330} height={786}>
        <FillsParent />
        <ScrollList ref={parts.itemListCtrl} list={{ itemWidth: 118, itemHeight: 118, spacingx: 18, spacingy: 18 }}>
          <Widget left={22} right={450} top={26} bottom={110} />
        </ScrollList>
        <ItemDetails ref={parts.itemInfo} onUse={call(win, 'clickUse')}>
          <Widget right={34} top={34} bottom={34} />
        </ItemDetails>
      </node>
      <node width={202} height={66}>
        <Widget left={36} bottom={24} />
        <PlainButton name="giveUp" label={words_ch.mapinfo_giveup} onClick={call(win, 'clickGiveup')} />
      </node>
    </FullWindow>
  );
};
