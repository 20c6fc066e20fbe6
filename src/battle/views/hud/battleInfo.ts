import { Component } from '#engine';

export class BattleInfo extends Component {}
