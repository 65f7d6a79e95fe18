/*
 * Static content for the introductory slides: three records, each with a heading, a line of text
 * and four icon components. Nothing is drawn here; the icons are passed on as Vue components for
 * the importing code to render. Because the pictures form a tuple, the compiler rejects a slide
 * with fewer or more than four.
 */
import type { Component } from 'vue'
import IconBooks from '~icons/fluent-emoji-flat/books'
import IconBullseye from '~icons/fluent-emoji-flat/bullseye'
import IconCalendar from '~icons/fluent-emoji-flat/spiral-calendar'
import IconCap from '~icons/fluent-emoji-flat/graduation-cap'
import IconClock from '~icons/fluent-emoji-flat/alarm-clock'
import IconHeadphone from '~icons/fluent-emoji-flat/headphone'
import IconHundred from '~icons/fluent-emoji-flat/hundred-points'
import IconLaptop from '~icons/fluent-emoji-flat/laptop'
import IconMemo from '~icons/fluent-emoji-flat/memo'
import IconPencil from '~icons/fluent-emoji-flat/pencil'
import IconTeacher from '~icons/fluent-emoji-flat/woman-teacher'
import IconTrophy from '~icons/fluent-emoji-flat/trophy'

/**
 * The order of the pictures matters. In the first slide the teacher takes the middle, and the
 * laptop, headphones and books surround it.
 */
export interface GuideSlide {
  title: string
  text: string
  /** The first picture is in the middle, with the others around it. */
  pictures: [Component, Component, Component, Component]
}

/** The slides for schools without guide pictures of their own. */
export const guideSlides: GuideSlide[] = [
  {
    title: '名师带学，听得懂',
    text: '直播、回放和精品课，随时接着上次学',
    pictures: [IconTeacher, IconLaptop, IconHeadphone, IconBooks],
  },
  {
    title: '每天一练，记得牢',
    text: '章节练习、历年真题，错题自动整理',
    pictures: [IconMemo, IconPencil, IconHundred, IconBullseye],
  },
  {
    title: '考期在心，稳稳过',
    text: '报名、考试、查分，重要日子都提醒你',
    pictures: [IconCap, IconCalendar, IconTrophy, IconClock],
  },
]
