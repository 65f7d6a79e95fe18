import { followShared } from '@/domain/shop/share/sharer'
import type { Query } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { Tips } from '@/platform/tips'
import { useRootStore } from '@/store'

/** The group buy to show. That of a guest is kept, for a return from the sign-in that names none. */
export function activityId(query: Query) {
  const named = followShared(query)
  if (named && !useRootStore().isLogin) setStorage('comGoodsId', named)

  const id = named || getStorage<string>('comGoodsId')
  if (!id) void Tips({ title: '参数错误' }, { tab: 3 })
  return id
}
