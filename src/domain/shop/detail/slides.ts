import { parseList } from '@/util/parseList'
import type { ProductInfo } from '../product/types'

const videoEnding = /\.(mp4|m2v|mkv|rmvb|wmv|avi|flv|mov|m4v)$/i

const addressesIn = (list?: string | null) =>
  parseList(list).filter(
    (address): address is string => typeof address === 'string' && address !== '',
  )

/**
 * The pictures at the top of a details page. If the slides cannot be read, it shows the main
 * picture.
 */
export function slidesOf({ sliderImage, image }: Pick<ProductInfo, 'sliderImage' | 'image'>) {
  const addresses = addressesIn(sliderImage)
  const videoline = videoEnding.test(addresses[0] ?? '') ? addresses.shift() : undefined
  return { videoline, imgUrls: addresses.length ? addresses : [image] }
}
