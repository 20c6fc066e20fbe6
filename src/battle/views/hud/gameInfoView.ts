import { Component } from '#engine';

export class GameInfoView extends Component {}
