/*
 * Offers two input fields and three buttons for trying things out in a battle. `GameDebugTool`
 * gets both fields through refs, and each button calls one of its methods by name.
 */
import { call, EditBox, ref } from '#engine';
import { type ElementProps, SmallButton, TextField } from '#kit';
import { GameDebugTool } from '#src/battle/scene/gameDebugTool.ts';
import { words_ch } from '#src/shell/words.ts';

/**
 * A field covers -145 to 35 and a button 45 to 145, so a row fills the width of 290 with a gap of
 * 10.
 */
const FIELD = { x: -55, width: 180, height: 44 };
const BUTTON = { x: 95, width: 100 };

export default ({ children, ...place }: ElementProps = {}) => {
  const tool = ref(GameDebugTool);
  const [cards, hero] = [ref(EditBox), ref(EditBox)];
  return (
    <node name="gameDebugTool" width={290} height={150} {...place}>
      <GameDebugTool ref={tool} cardIdput={cards} heroIdinput={hero} />
      <TextField name="cardIdput" ref={cards} {...FIELD} y={52} placeholder={words_ch.debug_cardIds} />
      <SmallButton {...BUTTON} y={52} label={words_ch.debug_getCard} onClick={call(tool, 'onClick')} />
      <TextField name="heroIdinput" ref={hero} {...FIELD} placeholder="heroId" />
      <SmallButton {...BUTTON} label={words_ch.debug_setHero} onClick={call(tool, 'onClick2')} />
      <SmallButton {...BUTTON} y={-52} label={words_ch.debug_restart} onClick={call(tool, 'onRestart')} />
      {children}
    </node>
  );
};
