import { defineAsyncComponent, nextTick, type Component } from 'vue'
import PopupUnloaded from './PopupUnloaded.vue'

/**
 * A popup whose code is requested once the page around it is drawn, because nobody can open one
 * earlier. One that the first taps seldom open can also wait for `AfterPaint`. It is opened with
 * `v-model:show`, and only shows a failure once it is open.
 */
export const lazyPopup = <Popup extends Component>(load: () => Promise<{ default: Popup }>) =>
  defineAsyncComponent<Popup>({
    loader: () => nextTick(load),
    loadingComponent: PopupUnloaded,
    errorComponent: PopupUnloaded,
  })
