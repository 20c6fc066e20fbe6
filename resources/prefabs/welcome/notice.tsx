import { asset, Label, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, Text } from '#kit';
import { Notice } from '#src/windows/welcome/notice.ts';

/** A line above the lower edge of a screen, invisible until it has something to say. */
export default (props: { ref?: Ref<Notice> } = {}) => {
  const label = ref(Label);
  return (
    <node name="notice" width={600} height={56} opacity={0}>
      <Widget bottom={152} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <Notice ref={props.ref} label={label} />
      <Text ref={label} text="还没有消息" size={22} color={colors.title} />
    </node>
  );
};
