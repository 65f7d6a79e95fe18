import { range } from '@/util/range'

/** The last step that a value has reached. Rounding keeps decimal steps free of binary noise. */
export function snap(value: number, { min, max, step }: Record<'min' | 'max' | 'step', number>) {
  const exact = (noisy: number) => Number(noisy.toFixed(8))
  return exact(min + Math.trunc(exact((range(value, min, max) - min) / step)) * step)
}
