import { BaseComponent } from '#src/ui/baseComponent.ts';

export class JudgeComp extends BaseComponent {}
