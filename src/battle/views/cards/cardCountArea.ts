import { BaseComponent } from '#src/ui/baseComponent.ts';

export class CardCountArea extends BaseComponent {}
