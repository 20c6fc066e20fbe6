import { Component } from '#engine';

export class LoadingView extends Component {}
