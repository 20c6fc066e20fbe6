import { BuffTips } from '#src/ui/tips/buffTips.ts';

/** A buff as a row of a list: it tells on a phone what the tooltip tells on a desktop. */
export class BattlingBuffItemComp extends BuffTips {}
