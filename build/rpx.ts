import type { Plugin } from 'postcss'

const length = /(-?(?:\d+\.)?\d+)rpx\b/g

/**
 * The layout unit of all styles: 750rpx are the width of the screen. It becomes a multiple of
 * `--rpx`, which styles/layout.css sets, so that the whole app can stand in a narrower column.
 */
export function layoutUnit(): Plugin {
  return {
    postcssPlugin: 'layout-unit',
    Declaration(declaration) {
      if (declaration.value.includes('rpx'))
        declaration.value = declaration.value.replace(length, 'calc($1 * var(--rpx))')
    },
  }
}
