/*
 * Builds one day of the sign-in calendar: a ground picture, the item, the day's label and a light,
 * all inside one press that calls signIn. A separate button for making up a day calls clickBuqian
 * on the same SignItemComp.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { colors, ItemView, Press, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { SignItemComp } from '#src/windows/signin/signItemComp.ts';

/**
 * The grid in signinWin sets the same 130 by 150 for its cells; change both together.
 */
const CELL = { width: 130, height: 150 };

export default () => {
  const slot = ref(SignItemComp);
  const parts = {
    itemComp: ref(ItemComp),
    itemEff: ref(Node),
    dayLabel: ref(Label),
    btnBuqian: ref(Node),
    ground: ref(Sprite),
  };
  // The make-up button stands beside the press, not in it, and comes later, so it lies on top and
  // has its own handler. It starts hidden.
  return (
    <node name="signinItem" {...CELL}>
      <SignItemComp ref={slot} {...parts} />
      <Press name="day" {...CELL} silent onClick={call(slot, 'signIn')}>
        <node {...CELL}>
          <Sprite ref={parts.ground} picture={asset('picture', 'popup/signin/bg_unsign')} />
        </node>
        <ItemView ref={parts.itemComp} flags={{ enableNativeTips: false }} y={-16} scaleX={0.84} scaleY={0.84} />
        <Text ref={parts.dayLabel} y={56} size={21} color={colors.title} outline={1.5} />
        <node ref={parts.itemEff} name="light" />
      </Press>
      <node ref={parts.btnBuqian} name="makeUp" active={false} y={-54}>
        <SmallButton label={words_ch.signin_makeUp} width={104} height={38} onClick={call(slot, 'clickBuqian')} />
      </node>
    </node>
  );
};
