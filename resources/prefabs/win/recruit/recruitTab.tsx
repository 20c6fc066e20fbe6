/*
 * Builds one tab from a base picture, a highlight laid over it and a red dot, all handed to the
 * component passed as `Tab`.
 */
import { Node, ref, Sprite } from '#engine';
import { FixedPicture, RedDot } from '#kit';
import { RecruitTabComp } from '#src/windows/recruit/recruitTabComp.ts';

const SIZE = { width: 206, height: 66 };

/** `Tab` knows where its pictures lie. */
export default ({ Tab = RecruitTabComp }: { Tab?: typeof RecruitTabComp } = {}) => {
  const parts = { icon: ref(Sprite), selectedIcon: ref(Node), warningNode: ref(Node) };
  // The base sprite gets no picture here; highlight and dot start inactive.
  return (
    <node name="recruitTab" {...SIZE}>
      <Tab {...parts} />
      <node {...SIZE}>
        <Sprite ref={parts.icon} />
      </node>
      <FixedPicture ref={parts.selectedIcon} active={false} path="kit/sideTabHover" {...SIZE} />
      <node x={-14} width={206} height={60}>
        <RedDot ref={parts.warningNode} active={false} />
      </node>
    </node>
  );
};
