/*
 * Turns what is typed into two edit boxes into debug requests for the player's own role. The click
 * handlers cut the text into pieces, let numbersIn keep the usable ones and pass them to send,
 * which stays silent when no number is left. The restart handler shares none of this and only asks
 * the current scene, if there is one.
 */
import { Component, type EditBox } from '#engine';
import { logicmsg } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../model/battleMgr.ts';

const { GET_CARD, NEW_ROLE, SET_HERO } = logicmsg.CReqDebugCommand_CMDType;

const NEW_ROLE_MARK = 'pve:';
const NEW_ROLE_NUMBERS = 5;

/** Pieces that the request has no room for are dropped. */
const numbersIn = (pieces: readonly string[]) =>
  pieces.filter((piece) => /^\s*\d+\s*$/.test(piece) && Number(piece) < 2 ** 32).map(Number);

function send(command: logicmsg.CReqDebugCommand_CMDType, numbers: readonly number[]) {
  if (numbers.length) WebSocketMgr.instance.ReqDebugCommad(numbers, BattleMgr.selfRoleId, command);
}

/** Lets a tester ask the server for cards, another hero or one more role. */
export class GameDebugTool extends Component {
  cardIdput!: EditBox;
  heroIdinput!: EditBox;

  onClick() {
    send(GET_CARD, numbersIn(this.cardIdput.text.split(',')));
  }

  onClick2() {
    const { text } = this.heroIdinput;
    // Without the mark the whole text is one piece: '12' is sent as a hero, but '12,13' fails the
    // digit test and sends nothing.
    if (!text.includes(NEW_ROLE_MARK)) return send(SET_HERO, numbersIn([text]));
    const numbers = numbersIn(text.replace(NEW_ROLE_MARK, '').split(','));
    // 'pve:1,2,3,4,5' gives five numbers and goes out, while 'pve:1,x,3,4,5' leaves four and is
    // dropped.
    if (numbers.length === NEW_ROLE_NUMBERS) send(NEW_ROLE, numbers);
  }

  onRestart() {
    GameCore.currentScene?.restartConfirm(words_ch.debug_restart);
  }
}
