import { Component } from '#engine';

export class ListViewCtrl extends Component {}
