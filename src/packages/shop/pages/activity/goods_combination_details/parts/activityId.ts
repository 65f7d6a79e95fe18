import { followShared } from '@/domain/shop/share/sharer'
import { leadOn } from '@/platform/leadOn'
import { navigateBack, type OpenPage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'

/**
 * The id of the group buy to show. A guest's is stored, because the sign-in may lead back without
 * it.
 */
export function activityId(page: OpenPage) {
  const named = followShared(page.query)
  if (named && !useRootStore().isLogin) setStorage('comGoodsId', named)

  const id = named || getStorage<string>('comGoodsId')
  if (!id) void leadOn(page, '参数错误', navigateBack)
  return id
}
