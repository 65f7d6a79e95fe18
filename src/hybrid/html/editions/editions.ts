/** The app as built for a single school. */
export interface Edition {
  /**
   * Stands below the QR code and is the text of the link.
   */
  name: string
  /** The address of its Android package. */
  url: string
}

/**
 * Has no slash at the end, because each address adds its own.
 */
const packages = 'https://cdn.tavmo.example/editions'

/**
 * Shown in this order. If the list is empty, the page falls back to `previousEditions`.
 */
export const currentEditions: Edition[] = [
  { name: '晴麦职业学堂', url: `${packages}/qingmai-3.5.9.apk` },
  { name: '安澜消防学堂', url: `${packages}/anlan-3.5.9.apk` },
  { name: '仁禾健康学堂', url: `${packages}/renhe-3.5.9.apk` },
  { name: '远帆教育', url: `${packages}/yuanfan-3.5.9.apk` },
  { name: '问渠自考学堂', url: `${packages}/wenqu-3.5.9.apk` },
  { name: '启行职业学堂', url: `${packages}/qixing-3.5.9.apk` },
]

/**
 * Not shown as long as `currentEditions` has an entry.
 */
export const previousEditions: Edition[] = [
  { name: '晴麦职业学堂', url: `${packages}/qingmai-3.5.8.apk` },
  { name: '安澜消防学堂', url: `${packages}/anlan-3.5.8.apk` },
  { name: '远帆教育', url: `${packages}/yuanfan-3.5.8.apk` },
]

/**
 * A list of one, because showEditions takes a list.
 */
export const singleEdition: Edition[] = [
  { name: 'Veldan教育测试版', url: `${packages}/veldan-test.apk` },
]
