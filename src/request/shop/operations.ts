/**
 * Every operation of the shop: its method, and its path below "/api-shop/front/". Reading is GET,
 * writing POST. The demo school uses this table too, so it must not import anything. The types of
 * an operation stand next to its callers in `src/domain`.
 */
export const operations = {
  // The member's account
  getUserInfo: 'GET user',
  userEdit: 'POST user/edit',
  spread: 'GET user/spread',
  getCodeApi: 'GET user/code-key',
  appleLogin: 'POST login/apple',
  getUserPhone: 'POST login/phone',
  iosBinding: 'POST user/phone/bind',
  bindingVerify: 'POST user/phone/verify',
  bindingPhone: 'POST user/phone/change',
  getAppVersion: 'GET app-version',

  // Products
  getProductDetail: 'GET product/detail',
  getAttr: 'GET product/attr',
  getProductslist: 'GET product/list',
  getProductHot: 'GET product/hot',
  getProductGood: 'GET product/good',
  getGroomList: 'GET product/group',
  productRank: 'GET product/rank',
  getCategoryList: 'GET product/categories',
  getHotWords: 'GET product/hot-words',
  getFavourites: 'GET product/favourites',
  collectAdd: 'POST collect/add',
  collectAll: 'POST collect/all',
  collectDel: 'POST collect/delete',

  // Reviews
  getReplyConfig: 'GET reply/summary',
  getReplyProduct: 'GET reply/latest',
  getReplyList: 'GET reply/list',
  orderProduct: 'GET reply/order-line',
  orderComment: 'POST reply/add',

  // Coupons
  getCoupons: 'GET coupons',
  getUserCoupons: 'GET coupon/mine',
  getCouponsOrderPrice: 'GET coupon/usable',
  setCouponReceive: 'POST coupon/receive',

  // Cart
  getCartCounts: 'GET cart/count',
  getCartList: 'GET cart/list',
  postCartAdd: 'POST cart/add',
  changeCartNum: 'POST cart/quantity',
  getResetCart: 'POST cart/reset',
  cartDel: 'POST cart/delete',

  // Checkout and payment
  preOrderApi: 'POST order/pre',
  loadPreOrderApi: 'GET order/load',
  postOrderComputed: 'POST order/computed',
  orderCreate: 'POST order/create',
  getPayConfig: 'GET pay/config',
  orderPay: 'POST pay/order',
  wechatQueryPayResult: 'GET pay/result/wechat',
  alipayQueryPayResult: 'GET pay/result/alipay',

  // Orders and refunds
  getOrderList: 'GET order/list',
  orderData: 'GET order/counts',
  getOrderDetail: 'GET order/detail',
  orderTake: 'POST order/take',
  orderCancel: 'POST order/cancel',
  orderDel: 'POST order/delete',
  applyRefund: 'GET refund/order',
  ordeRefundReason: 'GET refund/reasons',
  orderRefundVerify: 'POST refund/apply',

  // Addresses and stores
  getAddressList: 'GET address/list',
  getAddressDetail: 'GET address/detail',
  editAddress: 'POST address/edit',
  setAddressDefault: 'POST address/default',
  delAddress: 'POST address/delete',
  getCity: 'GET city/list',
  storeListApi: 'GET store/list',

  // Articles
  getArticleBannerList: 'GET article/banners',
  getArticleCategoryList: 'GET article/categories',
  getArticleHotList: 'GET article/hot',
  getArticleList: 'GET article/list',
  getArticleDetails: 'GET article/detail',

  // Codes and pictures
  getQrcode: 'GET qrcode/page',
  qrcodeApi: 'GET qrcode/text',
  getImageDomain: 'GET image/domain',
  imageBase64: 'GET image/base64',
  getShare: 'GET share',

  // Seckill
  getSeckillIndexApi: 'GET seckill/index',
  getSeckillHeaderApi: 'GET seckill/header',
  getSeckillList: 'GET seckill/list',
  getSeckillDetail: 'GET seckill/detail',

  // Bargains
  getBargainIndexApi: 'GET bargain/index',
  bargainHeaderApi: 'GET bargain/header',
  getBargainList: 'GET bargain/list',
  getBargainDetail: 'GET bargain/detail',
  getBargainUser: 'GET bargain/user',
  getBargainUserList: 'GET bargain/records',
  postBargainStart: 'POST bargain/start',
  postBargainHelp: 'POST bargain/help',
  getBargainUserCancel: 'POST bargain/cancel',

  // Group buying
  getCombinationIndexApi: 'GET combination/index',
  combinationHeaderApi: 'GET combination/header',
  getCombinationList: 'GET combination/list',
  getCombinationDetail: 'GET combination/detail',
  getCombinationPink: 'GET combination/pink',
  getCombinationMore: 'GET combination/more',
  postCombinationRemove: 'POST combination/remove',

  // Lottery
  getIsLottery: 'GET lottery/open',
  getLotteryTypeData: 'GET lottery/info',
  startLottery: 'POST lottery/draw',
  receiveLottery: 'POST lottery/receive',

  // Wallet
  getuserDalance: 'GET user/balance',
  getBillList: 'GET user/bills',
  getRechargeApi: 'GET recharge/quotas',
  appWechat: 'POST recharge/wechat',
  alipayFull: 'POST recharge/alipay',
  transferIn: 'POST recharge/transfer',

  // Points, daily sign-in and levels
  postIntegralUser: 'GET integral/summary',
  getIntegralList: 'GET integral/list',
  getSignConfig: 'GET sign/config',
  postSignUser: 'GET sign/user',
  getSignList: 'GET sign/list',
  getSignMonthList: 'GET sign/months',
  setSignIntegral: 'POST sign/today',
  getlevelInfo: 'GET level/list',
  getlevelExpList: 'GET level/experience',

  // Promoters
  spreadBanner: 'GET spread/banners',
  getSpreadInfo: 'GET spread/summary',
  spreadPeoCount: 'GET spread/count',
  spreadPeople: 'GET spread/people',
  spreadOrder: 'GET spread/orders',
  getRankList: 'GET spread/rank',
  getCommissionInfo: 'GET commission/list',
  getBrokerageRank: 'GET commission/rank',
  brokerageRankNumber: 'GET commission/place',
  extractUser: 'GET extract/user',
  extractBank: 'GET extract/banks',
  getRecordApi: 'GET extract/records',
  extractCash: 'POST extract/cash',
} as const satisfies Record<string, `${'GET' | 'POST'} ${string}`>

/**
 * The union of the table's keys. `as const` keeps each key and each value as a literal while
 * `satisfies` checks its form, so a misspelt operation handed to `callShop` does not compile, and
 * renaming or removing an entry shows up as a type error wherever the old name is still passed.
 * Declaring the table as a plain `Record<string, string>` would widen this to `string` and lose
 * both checks.
 */
export type Operation = keyof typeof operations

/**
 * Turns a table entry into what `callShop` needs: `method` picks the function of `requestShop`,
 * and `path` is what that function puts behind "/api-shop/front/". For example `cartDel` holds
 * "POST cart/delete", which gives `{ method: 'post', path: 'cart/delete' }`, so `callShop` ends up
 * in `requestShop.post('cart/delete', …)`. Nothing is cached or changed here, so an edit to the
 * table is enough to move an operation to another path.
 */
export function routeOf(operation: Operation) {
  // The cast is needed because `split` is typed as returning `string[]`, which forgets the verb
  // and the number of parts. The table's `satisfies` pattern backs it up as far as the verb and
  // the first space go. A path must not hold a space itself: "GET a b" would fit the pattern, but
  // split into three parts, and the path would end after "a".
  const [method, path] = operations[operation].split(' ') as ['GET' | 'POST', string]
  // `requestShop` has lower-case property names, and it compares with 'get' to decide whether a
  // call that follows a silence gets the short timeout, so the verb in the table also settles
  // that. Whatever is not GET becomes 'post'; a third verb in the table's pattern would need its
  // own case here. Without `as const` the method would widen to `string`, and
  // `requestShop[method]` in `callShop` would no longer compile.
  return { method: method === 'GET' ? 'get' : 'post', path } as const
}
