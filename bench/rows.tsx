import { ListRow, ScrollArea, Text } from '#kit';

/** A list as the game's windows have: 300 entries of a plate and three texts. */
export const Rows = () => (
  <ScrollArea width={1000} height={700}>
    {Array.from({ length: 300 }, (_, i) => (
      <ListRow>
        <Text x={-380} text={`第 ${i + 1} 名`} size={22} />
        <Text text={`云游四海${i}`} size={24} />
        <Text x={360} text={`${3000 - i * 7} 分`} size={20} />
      </ListRow>
    ))}
  </ScrollArea>
);
