import { defineAsyncComponent, h, type Component } from 'vue'
import FailedNotice from '@/components/list/FailedNotice.vue'
import Outlines from '@/components/list/Outlines.vue'
import { reloadForCode } from './reloadForCode'

const CodeLost = () => h(FailedNotice, { short: true, onRetry: reloadForCode })
CodeLost.inheritAttrs = false

function codeComing(outline: Component) {
  const CodeComing = () => h(Outlines, { again: reloadForCode }, () => h(outline))
  CodeComing.inheritAttrs = false
  return CodeComing
}

/** A block whose code is loaded when it is first drawn. It shows a failure itself. */
export const lazyBlock = <Block extends Component>(
  load: () => Promise<{ default: Block }>,
  outline?: Component,
) =>
  defineAsyncComponent<Block>({
    loader: load,
    loadingComponent: outline && codeComing(outline),
    delay: 0,
    errorComponent: CodeLost,
  })
