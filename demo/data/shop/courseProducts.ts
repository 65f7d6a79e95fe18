import { courseWithId } from '../course/catalogue'
import type { Course } from '../courses'
import { courseCategory } from './categories'
import type { Product, Sku } from './records'

/** These packages of a major share a product, which offers them as its classes. */
const classes = [501, 503, 504]

/** The shop also sells these with personal tutoring, at a higher price, and their textbook alone. */
const tutored = [505, 506]
const tutoring = { name: '一对一答疑', price: 100 }

/** The course's cover in the square format that the shop needs. */
const imageOf = ({ icon }: Course) => `${icon}&square=1`

function productOf(course: Course, id: number): Product {
  const number = course.courseId % 1000
  const sold = classes.includes(number)
    ? classes.map((other) => courseWithId(course.courseId - number + other)!)
    : [course]
  const skus = sold.map((one, place): Sku => ({
    id: id * 100 + place + 1,
    productId: id,
    suk: sold.length > 1 ? one.className : '默认',
    image: imageOf(one),
    price: one.salePrice,
    otPrice: one.primaryPrice,
    vipPrice: 0,
    stock: 9999,
    relevanceCourseId: one.courseId,
  }))
  if (tutored.includes(number)) {
    const [plain] = skus
    const withTutoring = {
      ...plain!,
      id: plain!.id + 1,
      suk: `${course.className}（含${tutoring.name}）`,
      price: plain!.price + tutoring.price,
      otPrice: plain!.otPrice + tutoring.price,
    }
    const textbook = { price: 88, otPrice: 108, relevanceCourseId: null }
    skus.push(withTutoring, { ...plain!, ...textbook, id: plain!.id + 2, suk: '配套教材' })
    plain!.suk = course.className
  }
  // The product's page starts with the first value.
  const values = [
    ...new Set([...(sold.length > 1 ? [course.className] : []), ...skus.map(({ suk }) => suk)]),
  ]
  return {
    id,
    categoryId: courseCategory,
    storeName: course.courseName,
    image: imageOf(course),
    slides: [imageOf(course)],
    unitName: '份',
    sales: course.useNum,
    ficti: 0,
    isNew: false,
    isOnSale: true,
    options: skus.length > 1 ? [{ attrName: '班型', values }] : [],
    skus,
  }
}

const made = new Map<number, Product>()

/** The product that sells a course. It is created at the first request. */
export function courseProduct(id: number) {
  if (made.has(id)) return made.get(id)
  const course = courseWithId(String(id).slice(1))
  if (course?.goodsId === id) made.set(id, productOf(course, id))
  return made.get(id)
}
