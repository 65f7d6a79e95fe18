/*
 * Sample promotions of three kinds, which share the product fields made by goods(). The functions
 * build their lists when called, so slots and deadlines follow the current time.
 */
import dayjs from 'dayjs'
import { picture } from './pictures'

/**
 * Prices become strings with two decimals, so 19.9 turns into '19.90'.
 */
const goods = (id: number, title: string, price: number, otPrice: number) => ({
  id,
  title,
  price: price.toFixed(2),
  otPrice: otPrice.toFixed(2),
  image: picture('goods', { title }),
})

/** Slots of two hours, one after the other. */
export function seckill() {
  // An odd hour steps back by one: at 15:20 the slot starts at 14:00.
  const start = dayjs()
    .startOf('hour')
    .subtract(dayjs().hour() % 2, 'hour')
  const end = start.add(2, 'hour')
  // timeSwap is a string in seconds, unlike the numeric milliseconds of a bargain's stopTime.
  return {
    productList: [
      goods(7101, '考前十天冲刺密训营', 199, 399),
      goods(7102, '历年真题详解', 19.9, 45.8),
      goods(7103, '题海刷题营', 99, 199),
    ],
    secKillResponse: {
      time: `${start.format('HH:mm')},${end.format('HH:mm')}`,
      timeSwap: String(end.unix()),
      status: 2,
    },
  }
}

export const combination = () => ({
  productList: [
    { ...goods(7201, '消防设施操作员全程通关班', 980, 1280), people: 3 },
    { ...goods(7202, '健康管理师零基础直达班', 1580, 1980), people: 5 },
  ],
  avatarList: [1, 2, 3].map((seed) => picture('avatar', { seed })),
  totalPeople: 126,
})

/**
 * The second deadline is five hours away at every call, so it never passes.
 */
export const bargain = () => ({
  productList: [
    {
      ...goods(7301, '全年督学班：含教材、题库与考前模考', 3980, 5980),
      minPrice: '1999.00',
      stopTime: dayjs().add(3, 'day').endOf('day').valueOf(),
    },
    // The shop has forgotten its name.
    {
      ...goods(7302, '', 45.8, 59),
      minPrice: '9.90',
      stopTime: dayjs().add(5, 'hour').valueOf(),
    },
  ],
  totalPeopleSuccess: 58,
})
