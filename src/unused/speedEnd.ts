// Agreed for this client, and unused: no build contains it.
import { callSpeedMeter } from '@/platform/vendors/netSpeed'

export const speedEnd = callSpeedMeter('speedEnd')
