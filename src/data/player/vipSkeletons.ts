/** The ornaments of VIP levels, below "resruntime/animate". Screens know them as members of `EfeMgr`. */
export class VipSkeletons {
  static readonly gameBorder_vip = 'battle/kapaikuang/100138';
  static readonly gameBorder_vip2 = 'battle/kapaikuang/100139';
  static readonly mingpian = 'UI/vip_namecard/vip_namecard_1';
  static readonly mingpian2 = 'UI/vip_namecard/vip_namecard_2';
  static readonly vip_personal9bg = 'UI/vip_personalbg/effect_vip_bg';
  static readonly loginVip9 = 'UI/VIPbg/effect_vipbg1';
  static readonly loginVip12 = 'UI/VIPbg/effect_vipbg2';
  static readonly vip_title9007 = 'UI/vip_title/90007';
  static readonly vip_title9008 = 'UI/vip_title/90008';
}
