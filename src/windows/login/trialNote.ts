import { Component, device } from '#engine';
import type { PhoneLoginWin } from './phoneLoginWin.ts';

/** For development, where the local server takes any number and any code: spares a newcomer the typing. */
export class TrialNote extends Component {
  form!: PhoneLoginWin;

  /** A number that stands there stays; else one is made up that the server has not seen. */
  fillIn() {
    const { form } = this;
    form.editPhone.text ||= `139${String(Math.floor(device.random() * 1e8)).padStart(8, '0')}`;
    form.editSmsCode.text = '123456';
    form.textChange();
    form.agree(true);
  }
}
