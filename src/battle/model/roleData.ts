export class RoleData {}
