/*
 * Lays out a panel with five captioned rows of numbers above three places for title pictures. The
 * view component gets the rows' container and the titles' container by ref, not the single rows or
 * pictures. Node attributes from the caller go to the outer node, while the ref and the sound flag
 * go to the component.
 */
import { type Attributes, asset, Layout, Node, type NodeAttributes, ref, Sprite } from '#engine';
import { colors, Heading, ListRow, LoadedPicture, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { MvpInfoView } from '#src/windows/battlewin/end/mvpInfoView.ts';

/**
 * From the component's attributes, callers may set just the ref and isPlayAudio; whatever else
 * they pass is about the node, such as its place or active state.
 */
type Props = NodeAttributes & Pick<Attributes<MvpInfoView>, 'ref' | 'isPlayAudio'>;

/**
 * Used for both the dim rings and the title pictures, so each picture lies on its ring. Pictures
 * of 120 at steps of 140 leave 20 between them.
 */
const SLOTS = [-140, 0, 140];

/** A player's five statistics over three places for titles. */
export default ({ ref: view, isPlayAudio = false, ...place }: Props = {}) => {
  const parts = { mvpInfo: ref(Node), mvpSpLayout: ref(Node) };
  // The captions' order is the rows' order. The rows have no refs, so code that fills in the
  // numbers can tell them apart just by their position; moving a caption here means moving its
  // value there too.
  const { mvp_kills, mvp_damage, mvp_healing, mvp_attacksWon, mvp_maxDamage } = words_ch;
  return (
    <node name="mvpInfoView" width={560} height={600} {...place}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <MvpInfoView ref={view} {...parts} isPlayAudio={isPlayAudio} />
      <Heading y={228} text={words_ch.mvp_statistics} size={34} />
      <node ref={parts.mvpInfo} name="statistics" y={40}>
        <Layout kind="column" spacing={6} align="center" fit="height" />
        {[mvp_kills, mvp_damage, mvp_healing, mvp_attacksWon, mvp_maxDamage].map((caption) => (
          <ListRow width={450} height={54}>
            <Text x={-195} anchorX={0} text={caption} size={30} />
            <Text x={195} anchorX={1} text="0" size={34} color={colors.value} />
          </ListRow>
        ))}
      </node>
      <node name="emptySlots" y={-190} opacity={70}>
        {SLOTS.map((x) => (
          <node x={x} width={92} height={92}>
            <Sprite picture={asset('picture', 'kit/ageRing')} />
          </node>
        ))}
      </node>
      <node ref={parts.mvpSpLayout} name="titles" y={-190}>
        {SLOTS.map((x) => (
          <LoadedPicture x={x} width={120} height={120} />
        ))}
      </node>
    </node>
  );
};
