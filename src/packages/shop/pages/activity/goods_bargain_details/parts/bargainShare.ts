/*
 * Supplies the goods, link query, title and poster for sharing a bargain. The values are read when
 * sharing asks for them, so the link carries the bargain id as it stands then, even if the bargain
 * began after the page opened.
 */
import type { Ref } from 'vue'
import { config } from '@/config'
import { dataPicture } from '@/domain/shop/share/dataPicture'
import type { BargainUser, StoreBargain } from '@/domain/promotion/bargain/calls'
import { themeNumber } from '@/domain/promotion/bargain/themePictures'
import { useGoodsShare } from '@/domain/shop/share/goodsShare'
import type { Loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { priceText } from '@/util/money'

interface Shown {
  id: number
  activity: Loadable<StoreBargain | undefined>
  record: Loadable<BargainUser | undefined>
  buyPrice: Readonly<Ref<Id | undefined>>
  storeBargainId: Ref<number>
}

/** Asks friends to help with the member's own bargain, by a link or a poster. */
export function useBargainShare({ id, activity, record, buyPrice, storeBargainId }: Shown) {
  const store = useRootStore()

  async function draw(link: string) {
    // Needs a loaded activity, as does the getter for the goods below.
    const { image, title } = activity.content!
    // The drawing code is fetched only when a poster is wanted, at the same time as the picture.
    const [picture, { activityCanvas }] = await Promise.all([
      dataPicture(image),
      import('./activityCanvas'),
    ])
    if (!picture) throw new Error('The picture of the goods has not come')

    const ground = `${config.cdnUrl}/static/images/bargain_post${themeNumber()}.png`
    const left = record.content?.surplusPrice
    // With no record, or nothing left to cut, the line under the price stays empty.
    const line = left ? `还剩${priceText(left)}元砍价成功` : ''
    const words = { title, price: buyPrice.value ?? '', label: '已砍至', line }
    return activityCanvas([ground, picture], words, link)
  }

  // `id` and `storeName` come after the spread, so they replace fields of the same name in the
  // activity.
  return useGoodsShare(() => ({ ...activity.content!, id, storeName: activity.content!.title }), {
    query: () => ({ startBargainUid: store.uid, storeBargainId: storeBargainId.value }),
    title: () => `您的好友${store.publicName}`,
    draw,
  })
}
