import { words_ch } from '#src/shell/words.ts';

/** A price in real money, which the tables give in fen: "￥6", "￥0.01". */
export const priceText = (fen: number): string => `${words_ch.recharge_rmb}${fen / 100}`;
