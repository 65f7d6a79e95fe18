import { defineAsyncComponent, h, type Component } from 'vue'
import FailedNotice from '@/components/list/FailedNotice.vue'
import { fetchCode, reloadForCode } from './fetchCode'

const CodeLost = () => h(FailedNotice, { short: true, onRetry: reloadForCode })
CodeLost.props = ['error']

/** A block whose code is fetched when it is first drawn, and which says so when that fails. */
export const lazyBlock = <Block extends Component>(
  load: () => Promise<{ default: Block }>,
  outline?: Component,
) =>
  defineAsyncComponent<Block>({
    loader: () => fetchCode(load),
    loadingComponent: outline,
    delay: 0,
    errorComponent: CodeLost,
  })
