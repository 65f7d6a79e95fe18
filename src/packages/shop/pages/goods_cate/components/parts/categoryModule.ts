import { computed, ref, watch } from 'vue'
import { getCategoryList } from '@/domain/shop/product/calls'
import { definePageModule, onPageShow } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import { useCategoryCart } from './categoryCart'
import { categoryGoods } from './categoryGoods'

/** Two levels of categories, their goods, and the cart that the learner fills from them. */
export const categoryModule = definePageModule('categoryModule', () => {
  const tree = loadable(getCategoryList, { initial: [] })
  const navActive = ref(0)
  const category = computed(() => tree.content[navActive.value])
  const categoryErList = computed(() => {
    const { id, child } = category.value ?? {}
    return child?.length ? [{ id: id!, name: '全部' }, ...child] : []
  })

  /** The category whose goods are listed. */
  const sid = ref<Id>(0)
  const goods = categoryGoods(() => ({ cid: sid.value, type: 1 }))
  watch(sid, () => goods.load())

  function tapNav(place: number) {
    navActive.value = place
    if (category.value) sid.value = category.value.id
  }
  watch(
    () => tree.content,
    () => tapNav(0),
  )

  /** The goods' buttons show how many of each are in the cart. */
  const recountGoods = () => void (category.value && goods.load())
  const filling = useCategoryCart(recountGoods)

  // A checkout or a sign-in changes the cart.
  onPageShow(() => {
    void filling.cart.load()
    recountGoods()
  })

  return { tree, navActive, category, categoryErList, sid, goods, tapNav, ...filling }
})
