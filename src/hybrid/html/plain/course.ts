/*
 * Posts one fixed message to the app at each tap.
 */
import { onTap } from '@/hybrid/shared/dom'
import { postToApp } from '@/hybrid/shared/postToApp'

onTap('post', () => postToApp({ action: 'message' }))
