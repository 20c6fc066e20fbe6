import { BaseComponent } from '#src/ui/baseComponent.ts';

export class CardComp extends BaseComponent {}
