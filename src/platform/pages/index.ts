export type { PageAddress, PagePath } from '@/pages'
export { pagePath, withQuery, type Query } from './address'
export { backTo } from './backTo'
export { onChoice } from './choices'
export {
  onBackPress,
  onBarButton,
  onPageArrive,
  onPageHide,
  onPageReady,
  onPageScroll,
  onPageShow,
  onPageUnload,
  onShare,
  usePage,
} from './hooks'
export {
  closePage,
  navigateBack,
  navigateTo,
  openAnew,
  openPath,
  redirectTo,
  reLaunch,
  switchTab,
} from './navigate'
export { openOnce } from './openOnce'
export { isFirstPage, type OpenPage, type SharePayload } from './openPage'
export { definePageModule, registerModuleCustom, usePageModule } from './pageModule'
export { getCurrentPages, isInSight, isOpen, topPage } from './stack'
export { pagesSettled } from './travel'
