import { asset, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { AtSide, colors, Text } from '#kit';
import { BattleInfo } from '#src/battle/views/hud/battleInfo.ts';
import { RecordWordsView } from '#src/battle/views/log/recordWordsView.ts';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import RecordView from './recordWordsView.tsx';

/** What stands along the upper edge keeps this much room. */
const EDGE = 108;

/** Where the running combo is told, and its hits are counted. */
const COMBO = {
  table: { status: undefined, hits: 130 },
  /** A hero sits at the right edge: above and below him. */
  sideSeats: { status: 243, hits: -152 },
  /** The enemy speaks from the right edge: above and below what he says. */
  tutorial: { status: 304, hits: 70 },
};

type Props = {
  ref?: Ref<BattleInfo>;
  hasComboPrompt?: boolean;
  combo?: keyof typeof COMBO;
};

export default ({ ref: info, hasComboPrompt, combo = 'table' }: Props = {}) => {
  const comboPrompt = hasComboPrompt ? ref(Node) : undefined;
  const parts = {
    comboInfo: ref(Node),
    comboLabel: ref(NumLabel),
    phaseInfo: ref(Node),
    phaseText: ref(RichText),
    duelResult: ref(Node),
    recordView: ref(RecordWordsView),
  };
  return (
    <node name="battleInfo" width={1600} height={900 - 2 * EDGE}>
      <AtSide left={0} right={0} top={EDGE} bottom={EDGE} />
      <BattleInfo ref={info} {...parts} comboPrompt={comboPrompt} comboStatusY={COMBO[combo].status} />
      <node name="combo" anchorX={1} width={280}>
        <Widget right={0} />
        {comboPrompt && <node ref={comboPrompt} name="comboPrompt" x={-140} y={216} active={false} />}
        <node ref={parts.comboInfo} name="comboInfo" x={-140} y={COMBO[combo].hits} active={false}>
          <node x={-44} y={2}>
            <NumLabel ref={parts.comboLabel} />
          </node>
          <Text x={44} text={words_ch.combo_hits} size={32} color={colors.title} outline={2} />
        </node>
      </node>
      <node ref={parts.phaseInfo} name="phaseInfo" width={1000} height={96} active={false}>
        <Sprite picture={asset('picture', 'battle/ui/battle_bg')} />
        <node>
          <RichText ref={parts.phaseText} size={40} color={0xffffff} />
        </node>
      </node>
      <node ref={parts.duelResult} name="duelResult" active={false} />
      <RecordView ref={parts.recordView} />
    </node>
  );
};
