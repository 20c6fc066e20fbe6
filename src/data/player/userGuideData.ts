export class UserGuideData {}
