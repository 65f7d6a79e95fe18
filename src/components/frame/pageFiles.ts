import type { Component } from 'vue'

/**
 * Every page lies in the source tree where its path says. What belongs to a page alone stands
 * beside it in a folder `parts`.
 */
export const pageFiles = import.meta.glob<{ default: Component }>([
  '/src/views/**/*.vue',
  '/src/packages/**/*.vue',
  '/src/pages/**/*.vue',
  '!**/parts/**',
  '!/src/packages/material/components/**',
])
