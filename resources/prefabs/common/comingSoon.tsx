import { asset, type Children, Layout, Sprite } from '#engine';
import { colors, Heading, type PressProps, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';

type ComingSoonProps = {
  title?: string;
  picture?: string;
  text?: string;
  back?: string;
  onBack?: PressProps['onClick'];
  /** Further buttons, left of the way back. */
  children?: Children;
};

/** Stands in a scene whose own content isn't built yet: says so, and offers the way back. */
export default (props: ComingSoonProps = {}) => {
  const { title = '', picture = 'kit/mode_3', text = words_ch.sceneNotBuilt, back = words_ch.btl_back } = props;
  return (
    <node name="comingSoon" width={680} height={520}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <Heading y={204} text={title} size={34} />
      <node y={62} width={168} height={168}>
        <Sprite picture={asset('picture', picture)} />
      </node>
      <Text y={-78} text={text} size={22} lineHeight={34} align="center" color={colors.soft} />
      <node y={-172} height={66}>
        <Layout kind="row" spacing={36} fit="width" />
        {props.children}
        <PrimaryButton name="back" label={back} onClick={props.onBack} />
      </node>
    </node>
  );
};
