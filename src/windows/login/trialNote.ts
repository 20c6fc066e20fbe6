import { Component, device } from '#engine';
import { isMobileNumber } from './inputChecks.ts';
import type { PhoneLoginWin } from './phoneLoginWin.ts';

const madeUpNumber = () => `139${String(Math.floor(device.random() * 1e8)).padStart(8, '0')}`;

/** For development, where the local server takes any number and any code: spares a newcomer the typing. */
export class TrialNote extends Component {
  form!: PhoneLoginWin;

  fillIn() {
    const { form } = this;
    if (!isMobileNumber(form.editPhone.text)) form.editPhone.text = madeUpNumber();
    form.editSmsCode.text = '123456';
    form.textChange();
    form.agree(true);
  }
}
