/*
 * Lays out a list of cards with tabs for the card types and two drop-downs above it, and wires
 * them to `OwnedCardList`. The tabs report to the screen's own handler, and the list component
 * holds refs to the scroll list, the tab group and both boxes.
 */
import { type Attributes, Layout, type Ref, ref, type Toggle, ToggleGroup, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { CARD_TYPES, OwnedCardList } from '#src/windows/deck/ownedCardList.ts';
import { CARD_SIZE } from './buildCard.tsx';
import { DropDown } from './choices.tsx';
import type { ElementProps } from './element.ts';
import { ScrollList } from './scrollList.tsx';
import { ToggleTab } from './tabs.tsx';

type CardBrowserProps = ElementProps & {
  ref: Ref<OwnedCardList>;
  /** What else the list is to know. */
  list?: Attributes<OwnedCardList>;
  /**
   * Handed to every type tab alike, so the handler has to find out which one was flipped.
   */
  onToggle: Attributes<Toggle>['checks'];
};

/** The cards that a deck can be made of, under their three filters. */
export function CardBrowser({ ref: owned, list, onToggle, children, ...place }: CardBrowserProps) {
  // The keys are attributes of `OwnedCardList`; `list` is spread after them and would win. The
  // drop-downs come after the scroll list so that their open panels lie over it. "qualities"
  // covers 46 to 214 from the right edge, so "tags" starts at 222, a gap of 8.
  const parts = { ctrl: ref(ListViewCtrl), types: ref(ToggleGroup), tagBox: ref(ComboBox), qualityBox: ref(ComboBox) };
  return (
    <node name="owned" {...place}>
      {children}
      <OwnedCardList ref={owned} {...parts} {...list} />
      <ScrollList ref={parts.ctrl} list={{ itemWidth: CARD_SIZE.width, itemHeight: CARD_SIZE.height }}>
        <Widget left={0} right={0} top={54} bottom={0} />
      </ScrollList>
      <node name="types" anchorX={0} height={44}>
        <Widget left={12} top={0} />
        <Layout kind="row" spacing={8} fit="width" />
        <ToggleGroup ref={parts.types} />
        {CARD_TYPES.map((type) => (
          <ToggleTab
            name={`type_${type}`}
            width={86}
            height={44}
            label={type ? words_ch[`cardtypeName_${type}`] : words_ch.all}
            isOn={!type}
            onToggle={onToggle}
          />
        ))}
      </node>
      <DropDown ref={parts.tagBox} name="tags" width={168}>
        <Widget right={222} top={0} />
      </DropDown>
      <DropDown ref={parts.qualityBox} name="qualities" width={168}>
        <Widget right={46} top={0} />
      </DropDown>
    </node>
  );
}
