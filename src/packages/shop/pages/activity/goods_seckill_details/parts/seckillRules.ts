import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { readMoment } from '@/util/dates'

export const buyNow = '立即购买'

/** An unknown status has no button. */
export function buttonText(status: number | undefined, quota: number, hasEnded: boolean) {
  if (status == 0) return '已关闭'
  if (status == 1) return '未开始'
  if (status != 2) return undefined
  if (hasEnded) return '已结束'
  return quota > 0 ? buyNow : '已售罄'
}

export const countsDown = ({ seckillStatus, startTime }: StoreSeckill) =>
  seckillStatus == 2 && Date.now() > Number(readMoment(startTime))

/** If either figure is missing, there is no sum. */
export const salesOf = ({ sales, ficti }: Pick<StoreSeckill, 'sales' | 'ficti'>) =>
  Number.parseFloat(`${sales}`) + Number.parseFloat(`${ficti}`) || 0
