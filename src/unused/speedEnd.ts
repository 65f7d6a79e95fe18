// Other programs may still name this. Nothing in the app uses it.
import { callSpeedMeter } from '@/platform/vendors/netSpeed'

export const speedEnd = callSpeedMeter('speedEnd')
