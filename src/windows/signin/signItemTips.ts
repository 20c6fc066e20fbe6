import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CommonTips } from '#src/ui/tips/commonTips.ts';

/** Tells what a day's gift holds. */
export class SignItemTips extends BaseComponent {
  override enableNativeTips = true;

  init(text: string) {
    this.tipsValue = text;
    this.toolTip = CommonTips;
  }
}
