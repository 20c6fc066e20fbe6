import { Component } from '#engine';

export class ComboPromptView extends Component {}
