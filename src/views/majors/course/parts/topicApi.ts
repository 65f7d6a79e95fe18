import type { NewsItem } from '@/components/cards/types'
import { open } from '@/request/calls'
import type { ClassPlan, MajorTopic } from './topic/topicTypes'

export {
  getCourseList,
  getCourses,
  getTimeAxis,
  getTopTeacher,
  getZkCourses,
} from '@/request/majorContent'

export const getTopics = open<MajorTopic[]>('/api-pro/school/course/topic/list')
export const getPlans = open<ClassPlan[]>('/api-pro/school/course/topic/class/list')
export const getNews = open<unknown, NewsItem>('/api-pro/school/org/news/list')
