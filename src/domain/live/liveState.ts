import type { PillTone } from '@/components/label/PillLabel.vue'
import type { LiveRow } from './types'

const states: Record<string, { label: string; tone: PillTone }> = {
  1: { label: '正在直播', tone: 'full' },
  2: { label: '直播回放', tone: 'weak' },
  3: { label: '已预约', tone: 'quiet' },
  4: { label: '立即预约', tone: 'weak' },
}

/** The text on a live class's card for its state. Undefined for an unknown state. */
export const liveState = (status: LiveRow['liveStatus']) => states[String(status)]
