import { Node, type NodeAttributes, PageView, ref } from '#engine';
import { LobbyBanners } from '#src/windows/lobby/lobbyBanners.ts';

export default (place: NodeAttributes = {}) => {
  const pages = ref(PageView);
  const content = ref(Node);
  const size = { width: 420, height: 150 };
  return (
    <node name="banners" {...size} {...place}>
      <LobbyBanners announcePages={pages} />
      <node name="pages" x={-size.width / 2} y={size.height / 2} anchorX={0} anchorY={1} {...size}>
        <PageView ref={pages} content={content} />
        <node ref={content} anchorX={0} anchorY={1} />
      </node>
    </node>
  );
};
