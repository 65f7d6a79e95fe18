import { defineAsyncComponent, type Component } from 'vue'
import PopupUnloaded from './PopupUnloaded.vue'

/**
 * A popup whose code is loaded when it is first drawn. Nobody can open one before the page shows, so
 * draw it after that. It is opened with `v-model:show`, and only shows a failure once it is open.
 */
export const lazyPopup = <Popup extends Component>(load: () => Promise<{ default: Popup }>) =>
  defineAsyncComponent<Popup>({
    loader: load,
    loadingComponent: PopupUnloaded,
    errorComponent: PopupUnloaded,
  })
