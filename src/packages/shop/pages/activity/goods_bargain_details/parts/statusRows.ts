import type { BargainUser } from '@/domain/promotion/bargain/calls'

export type Action = 'start' | 'help' | 'invite' | 'pay' | 'own' | 'list' | 'records'

interface Button {
  text: string
  action?: Action
  /** The main button has none. */
  look?: 'plain' | 'grey' | 'link'
}

export interface Row {
  /** Good news, shown with a picture. */
  badge?: string
  note?: string
  buttons: Button[]
}

export interface Viewer {
  isGuest: boolean
  isStarter: boolean
  /**
   * Whether the page's link names the starter's bargain. The codes of older posters do not, and the
   * shop then returns the viewer's own.
   */
  hasBargain: boolean
  hasEnded: boolean
  isSoldOut: boolean
}

type Standing = Pick<BargainUser, 'bargainStatus' | 'surplusPrice'>

const only = (text: string, action?: Action, look?: Button['look']) => ({
  buttons: [{ text, action, look }],
})
const startRow = ({ isSoldOut }: Viewer) =>
  isSoldOut ? only('商品暂无库存', undefined, 'grey') : only('立即参与砍价', 'start')
const thanks = (badge: string) => ({ badge, ...only('我也要参与', 'own') })
const won = (text: string, action: Action): Row => ({
  badge: '恭喜您砍价成功，快去支付吧~',
  buttons: [
    { text: '继续选购', action: 'list', look: 'plain' },
    { text, action },
  ],
})

function memberRow({ bargainStatus, surplusPrice }: Standing, viewer: Viewer): Row | false {
  const { isStarter } = viewer
  const isLeft = Number(surplusPrice) > 0
  switch (Number(bargainStatus)) {
    case 1:
      return isStarter && isLeft && startRow(viewer)
    case 2:
      return { note: '您购买的商品数量已达上限', buttons: [] }
    case 3:
      return isStarter && isLeft && only('邀请好友帮砍价', 'invite')
    case 4:
      if (isLeft) return false
      return isStarter ? won('立即支付', 'pay') : viewer.hasBargain && thanks('好友已砍成功')
    case 5:
      return !isStarter && isLeft && only('帮好友砍一刀', 'help')
    case 6:
      return !isStarter && thanks('已成功帮助好友砍价')
    case 7:
      return !isStarter && thanks('您已帮其他好友砍过此商品')
    case 8:
      return isStarter && !isLeft && won('砍价记录', 'records')
    case 9:
      return (
        isStarter &&
        !isLeft && { badge: '恭喜您砍价成功，去看看别的商品吧~', ...only('继续选购', 'list') }
      )
    case 10:
      return { note: '您已参与', ...only('查看记录', 'records') }
    default:
      return false
  }
}

/** For a friend when the status has no row for them. */
const ownRow = ({ isStarter, hasBargain }: Viewer): Row | false =>
  !isStarter && {
    note: hasBargain ? undefined : '帮好友砍价，请打开好友分享的链接',
    ...only('我也要参与', 'own'),
  }

/** The end of the time or of the stock, which the status does not include. */
const endRow = ({ hasEnded, isSoldOut }: Viewer): Row | false =>
  (hasEnded || isSoldOut) && {
    buttons: [
      { text: hasEnded ? '活动已结束' : '商品已售罄', action: 'own', look: 'grey' },
      { text: '再去逛逛', action: 'list', look: 'link' },
    ],
  }

/** What a bargain tells and offers its viewer. */
export const statusRows = (standing: Standing | undefined, viewer: Viewer) =>
  [
    viewer.isGuest ? startRow(viewer) : standing && (memberRow(standing, viewer) || ownRow(viewer)),
    endRow(viewer),
  ].filter((row): row is Row => Boolean(row))

export const showsProgress = ({ bargainStatus }: Standing, { isStarter }: Viewer) =>
  (isStarter ? [1, 3] : [5]).includes(Number(bargainStatus))
