import { Component } from '#engine';

export class StackCardArea extends Component {}
