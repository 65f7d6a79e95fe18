import type { Plugin } from 'postcss'

const length = /(-?(?:\d+\.)?\d+)rpx\b/g

/**
 * The layout unit of all styles: the screen is 750rpx wide. The build turns it into a multiple of
 * `--rpx`, which styles/layout.css sets, so that the whole app also fits into a narrower column.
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
