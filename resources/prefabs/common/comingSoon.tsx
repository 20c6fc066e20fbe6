import { asset, Sprite } from '#engine';
import { colors, Heading, type PressProps, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';

type ComingSoonProps = {
  title?: string;
  picture?: string;
  onBack?: PressProps['onClick'];
};

/** Stands in a scene whose own content isn't built yet: says so, and offers the way back. */
export default ({ title = '', picture = 'kit/mode_3', onBack }: ComingSoonProps = {}) => (
  <node name="comingSoon" width={680} height={520}>
    <Sprite picture={asset('picture', 'kit/panel')} />
    <Heading y={204} text={title} size={34} />
    <node y={62} width={168} height={168}>
      <Sprite picture={asset('picture', picture)} />
    </node>
    <Text y={-78} text={words_ch.sceneNotBuilt} size={22} lineHeight={34} align="center" color={colors.soft} />
    <PrimaryButton name="back" y={-172} label={words_ch.btl_back} onClick={onBack} />
  </node>
);
