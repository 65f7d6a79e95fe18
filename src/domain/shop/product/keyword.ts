import { toast } from '@/platform/feedback'

/** Shows a message if there is nothing to search for. */
export function isKeyword(text: string) {
  if (!text.trim()) toast('请填写要搜索的产品信息')
  return Boolean(text.trim())
}
