import { computed, reactive, ref, shallowRef } from 'vue'
import { toast } from '@/platform/feedback'
import type { ProductOptions, ProductSku } from '../product/types'
import { variants, type Offered, type Variant } from './variants'

interface Option {
  attrName: string
  attrValues: string[]
  /** The chosen value. */
  index?: string
}

export type SkuPicker = ReturnType<typeof useSkuPicker>

/** The choice of a SKU and a quantity, with the rules of a page. `ProductWindow` shows it. */
export function useSkuPicker(page: keyof typeof variants) {
  const variant: Variant = variants[page]
  const offered = shallowRef<Offered>({ storeName: '' })
  const productValue = shallowRef<Record<string, ProductSku>>({})
  const productAttr = ref<Option[]>([])
  const quantity = ref(1)
  const isOpen = ref(false)

  const skuArr = computed(() =>
    Object.values(productValue.value).map((sku) => ({
      ...sku,
      image: sku.image || (offered.value.image ?? ''),
    })),
  )
  const hasOptions = computed(() => productAttr.value.length > 0)
  const key = computed(() => productAttr.value.map(({ index }) => index).join(','))
  const isLeft = (sku?: ProductSku) => Number(sku?.[variant.counts]) > 0

  /** The chosen SKU. A combination without a SKU can be chosen too, but not bought. */
  const selectSku = computed(() => {
    if (!hasOptions.value) return productValue.value['默认'] ?? skuArr.value[0]
    const sku = productValue.value[key.value]
    return variant.skipsSoldOut && !isLeft(sku) ? undefined : sku
  })
  const attrValue = computed(() => (hasOptions.value && selectSku.value ? key.value : ''))

  const productSelect = computed(() => {
    const sku = selectSku.value
    const { image, price, otPrice, vipPrice } = sku ?? offered.value
    return {
      storeName: offered.value.storeName,
      image: image || offered.value.image,
      price,
      otPrice,
      vipPrice,
      stock: Number(sku ? sku.stock : !hasOptions.value && offered.value.stock) || 0,
      quota: Number(sku?.quota) || 0,
      quotaShow: Number(sku?.quotaShow) || 0,
      /** The id for orders and the cart. */
      unique: sku?.id ?? offered.value.id ?? '',
      cart_num: quantity.value,
    }
  })
  const most = computed(() => variant.most(productSelect.value, offered.value))

  function mark(values: (string | undefined)[]) {
    productAttr.value.forEach((option, place) => (option.index = values[place]))
  }

  /** If an option has no list of values, they are taken from the keys of the SKUs. */
  const valuesAt = (place: number) => [
    ...new Set(Object.keys(productValue.value).flatMap((suk) => suk.split(',')[place] ?? [])),
  ]

  /** Takes a product that has loaded, and makes the first choice. */
  function take(product: Offered, options: ProductOptions) {
    offered.value = product
    productValue.value = options.productValue ?? {}
    productAttr.value = (options.productAttr ?? []).map(({ attrName, attrValues }, place) => ({
      attrName,
      attrValues: Array.isArray(attrValues)
        ? attrValues
        : (attrValues?.split(',') ?? valuesAt(place)),
    }))
    const first = variant.beginsWithFirstValues
      ? productAttr.value.map(({ attrValues }) => attrValues[0])
      : Object.entries(productValue.value)
          .find(([, sku]) => isLeft(sku))?.[0]
          .split(',')
    mark(first ?? [])
    quantity.value = first || !hasOptions.value ? 1 : 0
  }

  /**
   * Takes the same product again, for example after a sign-in. The choice stays if it still exists.
   * If it is sold out, it changes to an available SKU on pages that start with one. While the
   * learner is choosing, nothing changes: between two options there may be no such SKU.
   */
  function retake(product: Offered, options: ProductOptions) {
    const before = { sku: selectSku.value?.id, key: key.value, quantity: quantity.value }
    const isChoosing = isOpen.value && before.key.split(',').every(Boolean)
    take(product, options)
    if (!isChoosing) {
      if (before.sku === undefined || (hasOptions.value && !productValue.value[before.key])) return
      const isSpent = hasOptions.value && !isLeft(productValue.value[before.key])
      if (isSpent && isLeft(selectSku.value) && !variant.beginsWithFirstValues) return
    }
    mark(before.key.split(','))
    // "+" has set it to 0 when nothing was left, but there may be some again.
    quantity.value = before.quantity || quantity.value
  }

  function chooseValue(option: Option, value: string) {
    option.index = value
    quantity.value = selectSku.value ? 1 : variant.withoutSku
  }

  /** Chooses the SKU at this place of `skuArr`, after a swipe in the full-screen pictures. */
  function changeSwitch(place: number) {
    mark(Object.keys(productValue.value)[place]!.split(','))
    if (!variant.keepsQuantity || !quantity.value) quantity.value = 1
  }

  /** Limits the quantity to what one order may contain, and tells the learner if that is less. */
  function allowed(wanted: number) {
    const perOrder = variant.perOrder?.(offered.value) ?? Infinity
    if (wanted > perOrder) toast(`该商品每次限购${perOrder}${offered.value.unitName ?? ''}`)
    return Math.min(wanted, perOrder)
  }

  function ChangeCartNum(increase: boolean) {
    if (hasOptions.value && !selectSku.value) return
    const next = quantity.value + (increase ? 1 : -1)
    if (!increase) quantity.value = Math.max(next, 1)
    else quantity.value = Math.min(variant.warnsAtPlus ? allowed(next) : next, most.value)
  }

  /** A typed number may exceed the stock, because the shop decides in the end. */
  function iptCartNum(typed: string) {
    const wanted = Math.max(Number.parseInt(typed, 10) || 1, 1)
    const granted = allowed(wanted)
    quantity.value = variant.keepsTyped ? wanted : granted
  }

  return reactive({
    variant,
    /** Whether the picker is open. */
    cartAttr: isOpen,
    productAttr,
    skuArr,
    selectSku,
    attrValue,
    attrTxt: computed(() => (attrValue.value ? '已选择' : '请选择')),
    productSelect,
    most,
    isSoldOut: computed(
      () => productSelect.value.stock <= 0 || productSelect.value[variant.counts] <= 0,
    ),
    take,
    retake,
    chooseValue,
    changeSwitch,
    ChangeCartNum,
    iptCartNum,
  })
}
