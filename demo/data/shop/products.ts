/*
 * Builds the shop's products from the rows of productTable and finds products and SKUs by id. The
 * first call builds all of them, and later calls share the same objects, so a change such as a
 * higher sales count stays visible. Ids, stock and sales are computed from a row's position, so
 * moving a row changes them.
 */
import { thisYear } from '../../dates'
import { picture } from '../pictures'
import { playAddresses } from '../video/playAddresses'
import { courseProduct } from './courseProducts'
import { optionSets, productTable, type Trait } from './productTable'
import type { Product, Sku } from './records'

/** All combinations with one value of each option. */
const combinations = (options: Product['options']) =>
  options.reduce<string[][]>(
    (begun, { values }) => begun.flatMap((chosen) => values.map((value) => [...chosen, value])),
    [[]],
  )

/** The prices of the whole set and of its parts, as shares of the set's. */
const sharesOfSet = [1, 0.65, 0.55]

function shelved(categoryId: number, place: number): Product {
  const [name, thing, price, unitName, ...more] = productTable[categoryId]![place]!
  // The first row of category 11 becomes 1101, and that of category 5 becomes 501.
  const id = categoryId * 100 + place + 1
  const is = (trait: Trait) => more.includes(trait)
  const photo = (tint: number, line = '') => picture('ware', { thing, tint: id + tint, line })
  const [, set = {}] = Object.entries(optionSets).find(([key]) => more.includes(key as Trait)) ?? []
  const options = Object.entries<string>(set).map(([attrName, values]) => ({
    attrName,
    values: values.split(' '),
  }))

  // Without options there is still one empty combination, hence one SKU. A gap drops the last:
  // three parts in two versions give 5 SKUs instead of 6.
  const sold = combinations(options).slice(0, is('gap') ? -1 : undefined)
  const skus = sold.map((values, index): Sku => {
    const steps = Math.max(0, options[0]?.values.indexOf(values[0]!) ?? 0)
    // Only the first option affects the price. A set of 128 has parts at 84 and 71. Levels from 68
    // rise by 7 each, to 75 and 82.
    const own =
      set === optionSets.set
        ? Math.ceil(price * sharesOfSet[steps]!)
        : price + steps * Math.ceil(price / 10)
    const isOut = is('soldOut') || (is('firstSoldOut') && index === 0)
    // Ordinary stock lies between 60 and 399 and comes out the same on each start.
    return {
      id: id * 100 + index + 1,
      productId: id,
      suk: values.join(',') || '默认',
      image: photo(index),
      price: own,
      otPrice: Math.ceil(own * 1.3),
      vipPrice: is('member') ? Math.round(own * 0.85) : 0,
      stock: isOut ? 0 : is('few') ? 3 : 60 + ((id * 7 + index * 31) % 340),
      relevanceCourseId: null,
    }
  })

  const slides = [photo(0), photo(1, '正版现货'), photo(2, '老师推荐'), photo(3, '七天无理由退换')]
  // A video must come before the photos, as the first slide.
  const video = is('video') ? [playAddresses(`goods${id}`)[1]!.playURL] : []
  return {
    id,
    categoryId,
    storeName: name.replace('#', String(thisYear() + 1)),
    image: photo(0),
    slides: is('bare') ? undefined : [...video, ...slides],
    unitName,
    sales: (id * 53) % 2300,
    ficti: id % 3 ? 100 : 0,
    isNew: is('new'),
    isOnSale: !is('gone'),
    options,
    skus,
  }
}

/**
 * Kept after the first build, since building again would lose changes to products. Ids are sorted
 * as text, which puts 501 after 4203.
 */
let shelves: Product[] | undefined
const allShelved = () =>
  (shelves ??= Object.entries(productTable)
    .flatMap(([categoryId, rows]) => rows.map((_, place) => shelved(Number(categoryId), place)))
    // Sort them like the category tree.
    .toSorted((one, other) => String(one.id).localeCompare(String(other.id))))

/** The products that the shop's lists show. */
export const listedProducts = () => allShelved().filter(({ isOnSale }) => isOnSale)

/** Also finds products that are off the shelf or sell a course. Changes to the product last. */
export const productWithId = (id: unknown) =>
  allShelved().find((product) => product.id === Number(id)) ?? courseProduct(Number(id))

/**
 * Accepts a missing product and numeric text as id, and returns undefined if nothing matches.
 */
export const skuWithId = (product: Product | undefined, id: unknown) =>
  product?.skus.find((sku) => sku.id === Number(id))

export const stockOf = ({ skus }: Product) => skus.reduce((sum, { stock }) => sum + stock, 0)
