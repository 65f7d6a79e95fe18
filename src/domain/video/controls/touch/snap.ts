import { range } from '@/util/range'

/** Rounds a value down to its step. The rounding keeps decimal steps free of binary errors. */
export function snap(value: number, { min, max, step }: Record<'min' | 'max' | 'step', number>) {
  const exact = (noisy: number) => Number(noisy.toFixed(8))
  return exact(min + Math.trunc(exact((range(value, min, max) - min) / step)) * step)
}
