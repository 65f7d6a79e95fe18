import { reactive } from 'vue'

interface TabItem {
  /** Without the leading slash, as the tab bar of the phone wants it. */
  pagePath: string
  text: string
  iconPath: string
  selectedIconPath: string
}

const icons = 'static/img/tabbar'
const item = (pagePath: string, text: string, picture: number): TabItem => ({
  pagePath,
  text,
  iconPath: `${icons}/tab${picture}.png`,
  selectedIconPath: `${icons}/blue-ost/tab${picture}_sel.png`,
})

/** What the tab bar shows. The school's theme and the first-launch guide change it. */
export const tabBar = reactive({
  items: [
    item('views/homes/home/home', '首页', 1),
    item('views/majors/course/majorCourse', '选课', 2),
    item('views/study/study', '学习', 3),
    item('views/exam/home/home', '题库', 5),
    item('views/me/me', '我的', 4),
  ],
  color: '#9C9EB9',
  selectedColor: '#2090FE',
  /** The first-launch guide covers the whole screen. */
  guideShows: false,
})

/** Tabs 4 and 5 use the pictures 5 and 4. */
const pictures = [1, 2, 3, 5, 4]

export function colourTabBar(themeName: string, themeColor?: string) {
  tabBar.items.forEach((item, index) => {
    item.selectedIconPath = `static/img/tabbar/${themeName}/tab${pictures[index]}_sel.png`
  })
  if (themeColor) tabBar.selectedColor = themeColor
}
