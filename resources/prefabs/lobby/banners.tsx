/*
 * Builds a pager of 420 by 150 for announcements. LobbyBanners works on the PageView through a
 * ref, and a tap on the content runs the caller's onClick.
 */
import { Node, type NodeAttributes, PageView, ref } from '#engine';
import type { PressProps } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { LobbyBanners } from '#src/windows/lobby/lobbyBanners.ts';

/** The announcements' pictures, to be swiped or tapped. */
export default ({ onClick, ...place }: NodeAttributes & Pick<PressProps, 'onClick'> = {}) => {
  const pages = ref(PageView);
  const content = ref(Node);
  const size = { width: 420, height: 150 };
  // The pager and its content are anchored at the upper left, so the pager is moved by half the
  // size, to -210 and 75, to cover its parent exactly.
  return (
    <node name="banners" {...size} {...place}>
      <LobbyBanners announcePages={pages} />
      <node name="pages" x={-size.width / 2} y={size.height / 2} anchorX={0} anchorY={1} {...size}>
        <PageView ref={pages} content={content} />
        <node ref={content} anchorX={0} anchorY={1}>
          <CommonBtn clicks={onClick} />
        </node>
      </node>
    </node>
  );
};
